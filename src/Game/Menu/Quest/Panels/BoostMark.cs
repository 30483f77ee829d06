using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>The mark of a running campaign.</summary>
public static class BoostMark
{
    /// <summary>Takes the place of the last mark. A boost of an unknown kind has none.</summary>
    /// <param name="symbols">What the names of the three symbols begin with.</param>
    public static void Show(Widget holder, string symbols, BoostData? boost)
    {
        holder.RemoveAllChildren(isDestroy: true);
        if (boost != null && Enum.IsDefined((BoostType)boost.BoostType))
            holder.AddChild(new FrameImage($"{MenuQuest.SwfName}:{symbols}{boost.BoostType - 1:D2}"));
    }
}
