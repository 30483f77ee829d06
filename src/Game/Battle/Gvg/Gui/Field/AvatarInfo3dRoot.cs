/*
 * Makes a name marker for each player of the clubs and keeps the markers sorted by scale, the
 * largest drawn last. Each frame Update refreshes the markers, moves those out of order in both
 * the list and the children, and then lets NameStack arrange the names. ChangeTarget marks the
 * chosen opponent and makes that marker the stack's favourite.
 */
using Vantrel.Gui;
using static Vantrel.Battle.Gvg.Gui.GvgSide;

namespace Vantrel.Battle.Gvg.Gui;

/// <summary>Everybody's names, the nearer above the farther.</summary>
public class AvatarInfo3dRoot : EmptyWidget
{
    /// <summary>
    /// Scales closer than this count as equal, so that markers at nearly the same distance do not
    /// change places back and forth.
    /// </summary>
    private const float SameScale = 0.0001f;

    /// <summary>As they are drawn.</summary>
    private readonly List<AvatarInfo3d> mMarkers = [];

    private readonly NameStack mStack = new();

    public AvatarInfo3dRoot()
    {
        foreach (var player in Clubs.SelectMany(club => club.CharacterList))
        {
            var marker = !player.IsAlly()
                ? new OpponentAvatarInfo3d(BattleGui.EffectSymbol("mcHeadName01"), player)
                : new AvatarInfo3d(BattleGui.EffectSymbol(player.IsLocalPlayer() ? "mcHeadName02" : "mcHeadName00"), player);
            // List and children are filled in the same order, because Update uses a place in the
            // list as the child index. Another child in between would upset the drawing order.
            mMarkers.Add(marker);
            mStack.Add(marker, marker.Plate);
            AddChild(marker);
        }
        FollowTarget(ChangeTarget);
        EachFrame(Update);
    }

    public void ChangeTarget(BattleCharacter? target)
    {
        // Without manual targeting, or with a null target, nothing is found: all marks go off and
        // the stack has no favourite.
        var marked = Option.IsManualTarget ? mMarkers.Find(marker => marker.Target == target) : null;
        foreach (var marker in mMarkers.OfType<OpponentAvatarInfo3d>())
            marker.SetTargetMarkVisible(marker == marked);
        mStack.Favourite = marked;
    }

    /// <summary>
    /// Few change places from one frame to the next, so each is only moved down past those that have become larger.
    /// </summary>
    public void Update()
    {
        if (!IsVisible)
            return;
        for (int i = 0; i < mMarkers.Count; i++)
        {
            var marker = mMarkers[i];
            marker.Update();
            int place = i;
            // With scales 1, 2, 3 and then 1.5, the 3 and the 2 move up one place and 1.5 lands at
            // place 1. A hidden marker takes part with its last scale, as its Update returns
            // before scaling.
            for (; place > 0 && mMarkers[place - 1].Scale.X > marker.Scale.X + SameScale; place--)
                mMarkers[place] = mMarkers[place - 1];
            if (place == i)
                continue;
            mMarkers[place] = marker;
            RemoveChild(marker);
            AddChildAt(marker, place);
        }
        // Runs after all markers have been placed, and on unscaled time, so the speed of a duel
        // does not affect it.
        mStack.Arrange(App.Clock.UnscaledDelta);
    }
}
