/*
 * Makes a fallen character visible, starts its rising scene and tells the listeners of its
 * revival; the command completes when the scene ends.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest.ActionCommand;

/// <summary>A fallen character rises. It takes part again as soon as that begins.</summary>
public class Command_Revive(Command_Revive.InitialData initialData) : SceneCommand<Command_Revive.InitialData>(initialData)
{
    protected override void OnEnterExecute()
    {
        var risen = _InitialData._BattleCharacter;
        // Comes first, so that the character can be seen when its scene starts.
        risen.SetVisible(true);
        new BattleScene(new("Revive", 0))
            .Cast(Type_AttackerOwner, new("Revive", ScriptName.KindOf(risen)), risen)
            .CleansUp(risen.MakeSolid)
            .Play(Complete);
        // Raised once the scene has been started, without waiting for its end, so listeners must
        // expect a character that is still rising.
        var damageable = risen.GetComponent<DamageableComponent>();
        damageable.OnCharacterReviveCallback?.Invoke(damageable);
    }

    /// <summary>Who rises.</summary>
    public class InitialData(BattleCharacter character) : InitialDataBase
    {
        public BattleCharacter _BattleCharacter => character;

        public override Command Create() => new Command_Revive(this);
    }
}
