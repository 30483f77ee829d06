/*
 * Keeps a character's place in the formation and turns changes of it into events. Setting a
 * different place first tells the listeners, then calls the subclass's forward or backward step if
 * the row changed. The null component stores places too, but its steps do nothing.
 */
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The place of a character in its team's formation.</summary>
public abstract class FormationComponent(BattleCharacter character) : BattleCharacterComponent(character), INullComponent
{
    private FormationId mFormationId = FormationId.None;

    /// <summary>Told the component and the place before.</summary>
    public Action<FormationComponent, FormationId>? OnFormationIdChangedCallback;
    public Action<FormationComponent>? OnMoveForwardCallback;
    public Action<FormationComponent>? OnMoveBackwardCallback;

    public FormationId _FormationId
    {
        get => mFormationId;
        set
        {
            var old = mFormationId;
            if (value == old)
                return;
            // Stored before the callback, so listeners read the new place from the component and
            // get the old one as an argument.
            mFormationId = value;
            OnFormationIdChangedCallback?.Invoke(this, old);
            // Entering or leaving the formation is no move between rows, nor is a shift within the
            // same row.
            if (old == FormationId.None || value == FormationId.None || value.ForwardOrBackward == old.ForwardOrBackward)
                return;
            if (value.ForwardOrBackward == FormationId.Forward)
                ProcessMoveForward();
            else
                ProcessMoveBackward();
        }
    }

    public static BattleCharacterComponent Null(BattleCharacter character) => new FormationComponent_Null(character);

    protected abstract void ProcessMoveForward();
    protected abstract void ProcessMoveBackward();

    private sealed class FormationComponent_Null(BattleCharacter character) : FormationComponent(character)
    {
        public override bool IsNull => true;

        protected override void ProcessMoveForward() { }

        protected override void ProcessMoveBackward() { }
    }
}
