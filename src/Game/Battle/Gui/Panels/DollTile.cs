using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>A doll at a glance: her picture, her burst gauge and her skills. A doll who has fallen shows none.</summary>
public class DollTile : FrameImage
{
    private readonly List<FrameImage> mIconList;

    public DollTile()
    {
        mIconList = LoadWidgetListByName<FrameImage>("mcSkillIconPosition", 1, 2);
    }

    public int SlotCount => mIconList.Count;

    /// <param name="showsRecast">False where the turns of rest are counted outside of the tile.</param>
    public void Show(BattleCharacter? doll, bool showsRecast)
    {
        IsVisible = doll != null && doll.IsEnabled();
        if (doll == null || !IsVisible)
            return;
        Bind<FrameImage>("mcComImagePosition").ShowIcon(BattlePictures.Tile(doll));
        SetFrame("mcForceType", (int)doll.ForceType);
        var burst = doll.GetComponent<BurstPointComponent>();
        Bind<ProgressBar>("mcBurstGage/mcBurstBarAnime").Show((int)burst.BurstPoint, (int)burst.BurstPointMax);
        SetVisible("mcPinoBurstBtn", burst.BurstPoint == burst.BurstPointMax);
        foreach (var (i, icon) in mIconList.Index())
        {
            var slot = SkillSlot.Of(doll, i);
            SetVisible($"mcSkillEmpty{i + 1}", slot.Status == DollActiveSkillStatus.Unequipped);
            SetVisible($"mcSkillLock{i + 1}", slot.Status == DollActiveSkillStatus.Locked);
            Bind<SkillCounterWidget>($"mcRecastCount{i + 1:D2}").SetNumber(showsRecast ? slot.Recast : 0);
            icon.IsVisible = slot.Skill != null;
            if (slot.Skill != null)
                icon.ShowIcon(BattlePictures.Skill(slot.Skill));
        }
    }
}
