/*
 * Gives each kind of growth its own result popup, with its clip and its last frame. Each OpenPopup
 * sets the titles from the states before and after, picks the staging and leaves the rest to
 * GrowthResult.Open.
 */
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A doll or a film has gained levels.</summary>
public class NewEnhanceResult(string library, Widget screen)
    : GrowthResult($"{library}:mc13Result_LevelUp", lastFrame: 38, screen)
{
    public void OpenPopup(Grown prev, Grown after)
    {
        SetLevel("mc09TitlesObi", prev.Level, after.Level);
        Open(after.IsFilm ? DefenderType.Film_Enhance : DefenderType.Doll_Enhance, prev, after);
    }
}

/// <summary>A limit is broken. A film may have gained levels with it.</summary>
public class NewLimitbreakResult(string library, Widget screen)
    : GrowthResult($"{library}:mc14Result_Limit", lastFrame: 40, screen)
{
    public void OpenPopup(Grown prev, Grown after)
    {
        // Form 1 has room for levels, form 0 does not. Going from level 20 to 20 shows form 0, and
        // from 20 to 24 form 1, where SetLevel fills in both numbers.
        int form = after.Level == prev.Level ? 0 : 1;
        SetFrame("mc09Titles00", form);
        SetVisible($"mc09TitlesObi0{form}", true);
        SetVisible($"mc09TitlesObi0{1 - form}", false);
        string band = $"mc09TitlesObi0{form}/mc14TitleObi0{form}_Limit00";
        SetFrame(band + "/mc00LimitBreak", prev.LimitBreaks);
        SetFrame(band + "/mc01LimitBreak", after.LimitBreaks);
        if (form == 1)
            SetLevel(band, prev.Level, after.Level);
        var kind = after.IsFilm ? DefenderType.Film_Limitbrake : DefenderType.Doll_Limitbrake;
        Open(kind, prev, after, $"レベル最大値がLv{after.Cap}に上がりました！");
    }
}

/// <summary>A doll has had a final awakening.</summary>
public class NewAwakeResult(Widget screen) : GrowthResult($"{MenuNewEnhance.SwfName}:mc15Result_Awake", lastFrame: 57, screen)
{
    public void OpenPopup(EnhanceCommonInfo prev, EnhanceCommonInfo after)
    {
        // Takes the doll's records instead of Grown, because RarityFrame needs the rarity and
        // awake count, which Grown does not carry.
        SetFrame("mc09TitlesObi/mc00ReraPosition", prev.RarityFrame);
        SetFrame("mc09TitlesObi/mc01ReraPosition", after.RarityFrame);
        SystemSound.Play(SystemSound.Open);
        Open(DefenderType.Doll_Awake, Grown.Of(prev), Grown.Of(after));
    }
}
