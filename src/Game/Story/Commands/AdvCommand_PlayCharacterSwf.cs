using System.Text.RegularExpressions;
using Vantrel.Records;

namespace Vantrel.Adventure;

/// <summary>
/// Plays the first pass of a clip on a character. Her slot holds it from the start of the turn to its end, and loops it.
/// </summary>
public sealed partial class AdvCommand_PlayCharacterSwf : AdvCommand_Animation
{
    private static readonly Vector2 sDollsHead = new(100, -100);
    private static readonly Vector2 sOthersHead = new(100, -250);

    private readonly AdvCharacterWidget mSlot;

    public AdvCommand_PlayCharacterSwf(AdvCharacterWidget slot, AdvCommandData_PlayCharacterSwf data)
        : base(
            CreateAnimationWidget(data.LinkageName, data.Position + OffsetOf(data.LinkageName, slot.TextureId)),
            data.IsBackwards != 0
        )
    {
        mSlot = slot;
        slot.AddChildCharaAnime(Clip, data.IsBehind != 0, data.IsBackwards != 0, data.IsLoop != 0 ? data.LoopFrom : NoLoop);
    }

    public override bool IsEndable => true;

    /// <summary>The effects that belong beside the head.</summary>
    [GeneratedRegex("AdvEffect.swf:mcEffect10[2-3][0-9]")]
    private static partial Regex HeadEffect { get; }

    public override void OnTurnEnding() => GotoTurnEnd();

    public override void GotoTurnEnd()
    {
        base.GotoTurnEnd();
        mSlot.RemoveChildCharaAnime(Clip);
    }

    private static Vector2 OffsetOf(string path, int textureId)
    {
        if (!HeadEffect.IsMatch(path))
            return Vector2.Zero;
        if (AdvCharacterController.IsPinoTexture(textureId))
            return sDollsHead;
        return AdvCharacterController.IsOtherTexture(textureId) ? sOthersHead : Vector2.Zero;
    }
}
