/*
 * Holds the settings for sound, picture quality, notices and chat, and the links to support. The
 * constructor binds each volume row and switch to a getter and a setter; a tap writes through the
 * setter and then draws from the getter, so the screen follows the stored value. The quality
 * buttons are wired by Initialize through the properties of IGraphicQualityPopupWidget. OpenPopup
 * always starts with the common tab, and SetTab shows one page and hides the others.
 */
using GameEngine.SharedData;
using Vantrel.Account;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Title;
using static Vantrel.Engine.GameSettingValue;

namespace Menu;

/// <summary>Settings and support. Every change is kept on the device at once.</summary>
public class MenuPopup : FrontPopupBaseWidget, IGraphicQualityPopupWidget
{
    private const string Window = "mcClubMember/";
    private const string Common = Window + "mcConfigCommon/";
    private const string Chat = Window + "mcConfigChat/";
    private const string Support = Window + "mcEtcSupport/";
    private const int VolumeSteps = 10;
    private const int SampleSpeaker = 3001;
    private const int SampleLine = 3;

    /// <summary>
    /// The button and the page of each tab, both named relative to Window. The symbol's numbers run
    /// against the enum's: mcScoutTab00 is Common, whose value is 2. Look names up here and do not
    /// compute them from the enum.
    /// </summary>
    private static readonly Dictionary<MenuTabType, (string Tab, string Page)> sTabs = new()
    {
        [MenuTabType.Common] = ("mcScoutTab00", "mcConfigCommon"),
        [MenuTabType.Chat] = ("mcScoutTab01", "mcConfigChat"),
        [MenuTabType.Support] = ("mcScoutTab02", "mcEtcSupport"),
    };

    private readonly TabRow<MenuTabType> mTabs;

    public MenuPopup()
        : base("Header.swf:mcHeaderPopupEtc")
    {
        IsVisible = false;
        BindButton(Window + "mcBtnClose", ClosePopup);
        mTabs = new(this, sTabs.Keys, tab => $"{Window}mcEtcTabAll/{sTabs[tab].Tab}", SystemSound.Choose, SetTab);
        // The first argument is the number in the gauge's name: 0 stands for mcVolGauge00.
        BindVolume(0, () => SoundConfig.MusicVolume, volume => SoundConfig.MusicVolume = volume);
        BindVolume(1, () => SoundConfig.SoundEffectVolume, SetSoundEffectVolume);
        BindVolume(2, () => SoundConfig.VoiceVolume, SetVoiceVolume);
        BindQuality();
        BindSwitches();
        BindSupport();
        // Kept for settings to come.
        foreach (string part in (string[])["mcEtcMenu", "mcEtcLink", "mcConfigChat/mcSbtn00", "mcConfigChat/mcSbtn01"])
            SetVisible(Window + part, false);
    }

    public enum MenuTabType
    {
        Support = 0,
        Chat = 1,
        Common = 2,
    }

    public AccountChangePopup AccountChangePopup => field ??= new AccountChangePopup(false);
    public ButtonWidget HighQualityButton => Bind<ButtonWidget>(Common + "mcBtnImage00");
    public ButtonWidget MiddleQualityButton => Bind<ButtonWidget>(Common + "mcBtnImage01");
    public ButtonWidget LowQualityButton => Bind<ButtonWidget>(Common + "mcBtnImage02");

    public override void OpenPopup()
    {
        base.OpenPopup();
        SetTab(MenuTabType.Common);
    }

    public void SetTab(MenuTabType chosen)
    {
        mTabs.Mark(chosen);
        foreach (var (tab, (_, page)) in sTabs)
            SetVisible(Window + page, tab == chosen);
    }

    /// <summary>
    /// The volume is set first, so that the sound lets the player hear the new level.
    /// </summary>
    private static void SetSoundEffectVolume(float volume)
    {
        SoundConfig.SoundEffectVolume = volume;
        SystemSound.Play(SystemSound.Choose);
    }

    private static void SetVoiceVolume(float volume)
    {
        SoundConfig.VoiceVolume = volume;
        var sounds = ServiceLocator.Require<SoundManager>();
        // Stops a sample still running from the last tap, so that quick taps do not pile up
        // voices.
        sounds.StopVoice(SampleSpeaker);
        sounds.PlayVoice(SampleSpeaker, SampleLine, VoiceType.Battle);
    }

    private static void ShowPage(string path) => WebViewClosePopupWidget.ShowWebViewClosePopup(path, null);

    private static void ShowSite(string address) => WebViewClosePopupWidget.ShowWebViewClosePopupUrl(address, null, true);

    /// <summary>
    /// Connects one volume row. The stored volume runs from 0 to 1, while the row counts in steps
    /// from 0 to 10.
    /// </summary>
    private void BindVolume(int index, Func<float> get, Action<float> set)
    {
        var row = Bind<FrameImage>($"{Common}mcVolGauge{index:D2}");
        row.BindButton("mcPlusBtn", () => Turn(1));
        row.BindButton("mcMynusBtn", () => Turn(-1));
        Draw();

        // Rounds to the nearest step, since the stored fraction need not lie on one. A volume of
        // 0.26 reads as step 3, and a tap on plus then stores 0.4.
        int Step() => (int)MathF.Round(get() * VolumeSteps);

        void Draw()
        {
            row.SetNumber("txtBar", Step());
            row.Bind<ProgressBar>("progress/mcGauge").Show(Step(), VolumeSteps);
        }

        // The cast to float matters: as whole numbers, 7 / 10 would store 0 and mute the sound.
        void Turn(int by)
        {
            // At either end the tap does nothing, which keeps the stored volume between 0 and 1
            // and plays no sample.
            if (by > 0 ? Step() >= VolumeSteps : Step() <= 0)
                return;
            set((float)(Step() + by) / VolumeSteps);
            Draw();
        }
    }

    private void BindQuality()
    {
        // Comes before the handlers below. Handlers run in the order they were added, so whatever
        // Initialize attaches to the buttons has run before the settings are flushed.
        this.Initialize();
        foreach (var button in new[] { HighQualityButton, MiddleQualityButton, LowQualityButton })
            button.OnButtonClickedCallback += _ =>
            {
                SystemSound.Play(SystemSound.Confirm);
                ServiceLocator.Require<SharedDataManager>().SaveData.Flush();
            };
    }

    /// <summary>
    /// The page for chat also holds the switches for the Astro displays, so the path alone does not
    /// tell which group a setting belongs to.
    /// </summary>
    private void BindSwitches()
    {
        BindSwitch(Common + "mcOnOffBtn01", () => Push_recoveryAp, isOn => Push_recoveryAp = isOn);
        BindSwitch(Common + "mcOnOffBtn02", () => Push_openAstro, isOn => Push_openAstro = isOn);
        BindSwitch(Chat + "mcOnOffBtn00", () => ChatOn_TimeStamp, isOn => ChatOn_TimeStamp = isOn);
        BindSwitch(Chat + "mcOnOffBtn01", () => ChatDisplay_Stamp, isOn => ChatDisplay_Stamp = isOn);
        BindSwitch(Chat + "mcOnOffBtn02", () => ChatDisplay_SpeakerName, isOn => ChatDisplay_SpeakerName = isOn);
        BindSwitch(Chat + "mcOnOffBtn03", () => AstroDisplay_MyState, isOn => AstroDisplay_MyState = isOn);
        BindSwitch(Chat + "mcOnOffBtn04", () => AstroDisplay_MyTeamState, isOn => AstroDisplay_MyTeamState = isOn);
        BindSwitch(Chat + "mcOnOffBtn05", () => AstroDisplay_EnemyState, isOn => AstroDisplay_EnemyState = isOn);
        BindSwitch(Chat + "mcOnOffBtn06", () => AstroDisplay_SystemInfo, isOn => AstroDisplay_SystemInfo = isOn);
    }

    /// <summary>
    /// Frame 1 shows the switch on and frame 0 off. The tap reads the value anew and turns it
    /// round, so no copy of the state is kept here.
    /// </summary>
    private void BindSwitch(string path, Func<bool> get, Action<bool> set)
    {
        void Draw() => SetFrame(path, get() ? 1 : 0);
        Draw();
        Bind<FrameImage>(path)
            .OnTap(
                SystemSound.Confirm,
                () =>
                {
                    set(!get());
                    Draw();
                }
            );
    }

    /// <summary>
    /// ShowPage takes a path and ShowSite a full address; both open inside the game's web popup.
    /// The inquiry goes through WebSites.Visit instead. The account id and the version are filled
    /// in only here, when the popup is built.
    /// </summary>
    private void BindSupport()
    {
        BindButton(Support + "mcAgreeBtn", () => ShowPage("/html/terms/agreement.html"));
        BindButton(Support + "mcSettleBtn", () => ShowPage("/html/terms/license.html"));
        BindButton(Support + "mcPolicyBtn", () => ShowSite(WebSites.PrivacyPolicy));
        BindButton(Support + "mcLawBtn", () => ShowSite(WebSites.LegalNotice));
        BindButton(Support + "mcInquiryBtn", () => WebSites.Visit(WebSites.Support));
        BindButton(Support + "mcAccountBtn", () => AccountChangePopup.OpenPopup());
        SetText(Support + "mcAccountID/txAccount", ServiceLocator.Require<AccountManager_Vantrel>().GetAccountID());
        SetText(Support + "mcAppVer/txVersion", TitleSceneWidget.VersionText);
    }
}
