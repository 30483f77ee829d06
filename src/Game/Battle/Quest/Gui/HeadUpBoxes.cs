/*
 * Hands out boxes from two pools, one for bosses and one for the other characters, and hangs them
 * under a common holder on the untouchable 3D layer. Follow has to be called once the battle is to
 * be shown; it serves the present characters and listens for new ones until Dispose. The set of
 * served characters keeps anyone from getting two boxes.
 */
using Vantrel.Gui;

namespace Vantrel.Battle.Quest.Gui;

/// <summary>Gives every doll and enemy of a quest battle one box, and takes it back when they go.</summary>
internal sealed class HeadUpBoxes : IDisposable
{
    private const int PoolSize = ConstBattleConfig.DollMaxCount + ConstBattleConfig.EnemyMaxCount;

    private readonly ObjectPool<CharacterInfo3d> mCharacterInfo3dPool;
    private readonly ObjectPool<CharacterInfo3d> mCharacterInfo3dPoolBoss;
    private readonly HashSet<BattleCharacter> mServed = [];
    private readonly EmptyWidget mHolder = new();

    public HeadUpBoxes()
    {
        ServiceLocator.Require<GuiManager>().Root_Untouchable3d.AddChild(mHolder);
        mCharacterInfo3dPool = new(PoolSize, () => Create("mcCharaIconPino"));
        mCharacterInfo3dPoolBoss = new(1, () => Create("mcCharaIconBoss"));
    }

    /// <summary>
    /// Hides the holder and not the boxes, whose own visibility goes on following their characters.
    /// </summary>
    public bool IsShown
    {
        set => mHolder.IsVisible = value;
    }

    /// <summary>Serves those who are there, and whoever comes.</summary>
    public void Follow()
    {
        // Listening comes first, so nobody created during the walk is missed; whoever is met twice
        // is turned away by mServed.
        LocalSide.Battle.OnCharacterCreatedCallback += CreactCharacterInfo;
        foreach (var character in LocalSide.Battle.CharacterList)
            CreactCharacterInfo(character);
    }

    public void Dispose()
    {
        LocalSide.Battle.OnCharacterCreatedCallback -= CreactCharacterInfo;
        mCharacterInfo3dPool.Dispose();
        mCharacterInfo3dPoolBoss.Dispose();
    }

    private CharacterInfo3d_Quest Create(string symbol)
    {
        var box = new CharacterInfo3d_Quest(BattleGui.EffectSymbol(symbol));
        mHolder.AddChild(box);
        return box;
    }

    private void CreactCharacterInfo(BattleCharacter character)
    {
        // Add stands last in the test, so it records just those who pass the other two: not the
        // player, and able to take damage.
        if (character == LocalSide.Player || character.FindComponent<DamageableComponent>() == null || !mServed.Add(character))
            return;
        var box = (
            character is BattleCharacter_Enemy { IsBoss: true } ? mCharacterInfo3dPoolBoss : mCharacterInfo3dPool
        ).CreateObject();
        box.InitData(character);
        box.OnDestroyIconCallback += _ =>
        {
            // Forgetting the character lets it have a box again should it be announced once more.
            mServed.Remove(character);
            box.Destroy();
        };
    }
}
