/*
 * Runs a cut-in on the effect component of the target object. OnBegin makes an instance of the
 * authored data, fills in the doll's textures and hands it to the effect; Show then drives its
 * progress, and OnEnd destroys the instance and unloads the textures. The runtime data's
 * CutInEffect tells Show and OnEnd whether there is anything to work on.
 */
using Vantrel.Assets;
using Vantrel.Battle;
using Vantrel.Media;

namespace Vantrel.Cutscene;

/// <summary>Plays the screen cut-in of a camera, with the pictures of a doll.</summary>
public sealed class ScreenEffect_CutIn_Command : GradualCommand<ScreenEffect_CutIn_Command.PrivateRuntimeData>
{
    public static readonly string StaticName = "Screen Effect/Cut In";

    [Authored]
    private ScreenEffect_CutIn_Data? mCutInData;

    [Authored]
    private CutSceneScriptId mTargetCharacterId;

    public override string Name => StaticName;

    private static ResourceManager Resources => ResourceManager.Instance;

    public override IReadOnlyList<object>? GetLoadResource() => mCutInData == null ? null : [mCutInData.Object];

    protected override void OnBegin(Thread thread, PrivateRuntimeData data)
    {
        base.OnBegin(thread, data);
        if (mCutInData == null || data.TargetObject?.Get<ScreenEffect_CutIn>() is not { } effect)
        {
            // CutInEffect stays null on this path, so Show and OnEnd do nothing.
            data.IsCompleted = true;
            return;
        }
        if (
            thread.GetDynamicTarget(mTargetCharacterId)?.Get<BattleCharacterReferenceBehaviour>()?._BattleCharacter
            is BattleCharacter_Doll doll
        )
        {
            data.Label = Resources.GetDollSkillLabel(doll.GameObjectPrototypeId);
            data.Character = Resources.GetDollCharacterImage(doll.GameObjectPrototypeId);
        }
        // The copy may have served another doll.
        var shown = Resources.LoadComponentInGameObjectInstance(mCutInData);
        shown.Progress = 0;
        // Both textures are assigned each time, with fallbacks read from the authored data and not
        // from the instance, so no earlier doll's picture can remain. A target that is not a doll
        // gets the fallbacks.
        shown.SkillLabelTexture = data.Label ?? mCutInData.SkillLabelTexture;
        shown.CharacterTexture = data.Character ?? mCutInData.CharacterTexture;
        data.CutInEffect = effect;
        effect.Data = shown;
        effect.Enabled = true;
    }

    protected override void Show(Thread thread, PrivateRuntimeData data, float progress) =>
        data.CutInEffect?.Data?.Progress = progress;

    protected override void OnEnd(Thread thread, PrivateRuntimeData data)
    {
        if (data.CutInEffect is not { } effect)
            return;
        Resources.DestroyGameObject(effect.Data?.Object);
        // The effect may have been destroyed during the cut-in, although the reference is not
        // null.
        if (effect.Exists())
            effect.Data = null;
        // Only textures loaded for the doll are released, after the instance that used them; the
        // fallbacks are not held here.
        Resources.UnloadSimpleObject(data.Label);
        Resources.UnloadSimpleObject(data.Character);
        data.CutInEffect = null;
        data.Label = null;
        data.Character = null;
    }

    public sealed class PrivateRuntimeData : GradualRuntimeData
    {
        public ScreenEffect_CutIn? CutInEffect;
        public Texture? Label;
        public Texture? Character;
    }
}
