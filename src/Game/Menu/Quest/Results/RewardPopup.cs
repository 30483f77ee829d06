using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Records;

namespace Menu;

/// <summary>A reward. A tap ends its entrance, and the next closes it.</summary>
public abstract class RewardPopup(string symbol, RewardItemData reward) : AbstractQuestResultPopup(symbol)
{
    private const int EndFrame = 20;

    /// <summary>In the upper corner of a doll's picture.</summary>
    private static readonly Vector2 sCorner = new(438, 274);
    private static readonly Vector2 sSmall = new(.46f);

    protected override void SetView()
    {
        var window = mcPopupWin;
        window.SetText("mc07Txt/Txt_Win00", reward.Name);
        window.SetNumber("mcGetItem01/txtItemCounts", reward.Count);
        window.Bind<FrameImage>("mcGetItem01/mcItemIconPosition").ShowIcon(Icon.Item(reward.Type, reward.Id));
        if ((GenericItemType)reward.Type is GenericItemType.Cha_Icon_c or GenericItemType.Cha_Icon_d)
            ShowDoll(window);
        window.BindButton(
            "Area_Touch",
            () =>
            {
                if (window.CurrentFrame == EndFrame)
                    ClosePopup();
                else
                    window.CurrentFrame = EndFrame;
            }
        );
        SystemSound.Play(ResultSound.Get_Item);
        window.PlayAnimation(0, EndFrame);
    }

    /// <summary>A doll, or the one whose star it is, is seen in full too, and the plate makes room for her.</summary>
    private void ShowDoll(FrameImage window)
    {
        var plate = window.Bind<FrameImage>("mcGetItem01");
        plate.Position = sCorner;
        plate.Scale = sSmall;
        window
            .Bind<FrameImage>("mcDollPosition")
            .ShowPicture(done => ResourceManager.Instance.GetDollCardIllustNamePictureAsync(reward.Id, done));
        if (reward.Type == (int)GenericItemType.Cha_Icon_c)
            window.SetText("mc07Txt/txtWords", "が仲間になりました！");
        ServiceLocator.Require<SoundManager>().PlayVoice(reward.Id, ResultSound.LevelUpVoice, VoiceType.Common);
    }
}

/// <summary>That for a first clear.</summary>
public class NewClearPopup(RewardItemData reward, string symbol = "mcPopupReward00") : RewardPopup(symbol, reward)
{
    public NewClearPopup(string symbol)
        : this(new RewardItemData(), symbol) { }
}

/// <summary>That for all missions of a quest.</summary>
public class MissionClearPopup(RewardItemData reward, string symbol = "mcPopupReward01") : RewardPopup(symbol, reward)
{
    public MissionClearPopup(string symbol)
        : this(new RewardItemData(), symbol) { }
}
