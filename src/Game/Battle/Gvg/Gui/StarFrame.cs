using Vantrel.Gui;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>
/// The frame of a star or position plate: ten slots in front, ten in the back row, ten for the player himself in front.
/// </summary>
public static class StarFrame
{
    private const int Backward = 10;
    private const int Self = 20;

    public static int Of(int slot, bool isSelf, bool isBackward) =>
        slot
        + (
            isBackward ? Backward
            : isSelf ? Self
            : 0
        );

    /// <summary>For nobody, the empty one.</summary>
    public static int Of(BattleCharacter? player) =>
        player is BattleCharacter_Player ? Of(player.Slot(), player.IsLocalPlayer(), !player.IsForward()) : FrameImage.LastFrame;
}
