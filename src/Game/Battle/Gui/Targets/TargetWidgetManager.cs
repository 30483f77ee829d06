/*
 * Keeps an entry for each registered character and matches its marker to the enable state: a
 * marker while enabled, null while not. SetCharacter subscribes to the enable and dispose
 * callbacks, and Forget undoes both, either on disposal or through Clear.
 */
namespace Vantrel.Battle;

/// <summary>Gives each of some characters a marker for as long as it stands.</summary>
public class TargetWidgetManager
{
    private readonly OrderedDictionary<BattleCharacter, TargetWidget?> mWidgetDictionary = [];

    public void SetCharacterList(IEnumerable<BattleCharacter> characters)
    {
        foreach (var character in characters)
            SetCharacter(character);
    }

    public void SetCharacter(BattleCharacter character)
    {
        // A character that is already registered is left as it is, so its callbacks are not
        // subscribed twice.
        if (!mWidgetDictionary.TryAdd(character, null))
            return;
        character.GetComponent<CharacterEnableComponent>().OnEnableStateChangedCallback += OnEnableStateChanged;
        character.OnDisposedCallback += Forget;
        OnEnableStateChanged(character, character.IsEnabled());
    }

    public void Clear()
    {
        // The keys are copied because Forget removes entries from the dictionary during the walk.
        foreach (var character in mWidgetDictionary.Keys.ToArray())
            Forget(character);
    }

    public List<TargetWidget> GetActiveTargetWidgetList() => [.. mWidgetDictionary.Values.OfType<TargetWidget>()];

    private void OnEnableStateChanged(BattleCharacter character, bool isEnabled)
    {
        // Goes on only when state and marker disagree, so a repeated "enabled" does not create a
        // second marker.
        if (!mWidgetDictionary.TryGetValue(character, out var marker) || isEnabled == (marker != null))
            return;
        marker?.Destroy();
        marker = isEnabled ? TargetWidget.Create() : null;
        mWidgetDictionary[character] = marker;
        marker?.SetTarget(character);
    }

    private void Forget(BattleCharacter character)
    {
        // Has to come before Remove: the handler finds the marker through the entry, and without
        // it would return and leave the marker undestroyed.
        OnEnableStateChanged(character, false);
        mWidgetDictionary.Remove(character);
        character.FindComponent<CharacterEnableComponent>()?.OnEnableStateChangedCallback -= OnEnableStateChanged;
        character.OnDisposedCallback -= Forget;
    }
}
