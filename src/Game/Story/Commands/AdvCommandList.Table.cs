/*
 * Holds the table that ties each script word to a record type, a writer that builds the record
 * from the script's arguments, and a factory that makes the AdvCommand from the stored record. The
 * Row overloads build the entries, Numbered gives them their Ids, and Inline adds a second
 * spelling to some of them. Building the table touches nothing on the stage: the sound manager,
 * the cut-scene player and the widgets are looked up when a command is made or begins. The helpers
 * after the table find character slots, wrap plain actions and group the calls that start or stop
 * sounds.
 */
using Vantrel.Media;
using Vantrel.Records;
using static Vantrel.Adventure.AdvCommand;
using static Vantrel.Adventure.AdvThing;

namespace Vantrel.Adventure;

// The table of commands, for scripts, messages and the compiler. Scripts store the number of a row: rows never change places.
public partial class AdvCommandList
{
    /// <summary>
    /// Handed to Seconds by the rows cutscene, fade_in and fade_out, so these three share one
    /// value. The background fades do not use it, as WriteFade reads only a flag and a colour.
    /// </summary>
    private const float UsualFade = 0.5f;

    // csharpier-ignore
    public static readonly AdvCommandExecInfo[] CommandExecList = Numbered(
    [
        Row<AdvCommandData_Null>("nothing", () => new AdvCommand()),
        Row("background", w => new AdvCommandData_LoadBackgroundGenerator { BackgroundId = w.Id(Background) },
            (AdvCommandData_LoadBackground d) => AtOnce(() => Scenery.ShowBackground(d.BackgroundId))),
        Row<AdvCommandData_ResetBackground>("reset_bg", () => AtOnce(Scenery.ResetAnimation)),
        Row<AdvCommandData_ShakeBackground>("shake_bg", () => new AdvCommand_Animation(Scenery.ShakeAnimation))
            .Inline("shake_bg", 0),
        Row("fade_in_bg", WriteFade<AdvCommandData_FadeInBackgroundGenerator>,
            (AdvCommandData_FadeInBackground d) => new AdvCommand_FadeBackground(d, isIn: true)),
        Row("fade_out_bg", WriteFade<AdvCommandData_FadeOutBackgroundGenerator>,
            (AdvCommandData_FadeOutBackground d) => new AdvCommand_FadeBackground(d, isIn: false)),
        Row("appear", w => new AdvCommandData_FadeInCharacterGenerator { PositionId = w.Id(Slot) },
            (AdvCommandData_FadeInCharacter d) => new AdvCommand_Animation(SlotOf(d).FadeAnimation, isBackwards: true)),
        Row("vanish", w => new AdvCommandData_FadeOutCharacterGenerator { PositionId = w.Id(Slot) },
            (AdvCommandData_FadeOutCharacter d) => new AdvCommand_Animation(SlotOf(d).FadeAnimation)),
        Row("focus", w => new AdvCommandData_FocusCharacterGenerator { PositionId = w.Id(Slot), IsFocus = w.Switch() },
            (AdvCommandData_FocusCharacter d) => AtOnce(SlotOf(d), slot => slot.SetFocus(d.IsFocus != 0))),
        Row("colour_bg", w => new AdvCommandData_SetBackgroundColorGenerator { Color = w.PackedColour() },
            (AdvCommandData_SetBackgroundColor d) => AtOnce(() => Scenery.SetFadeColor(IntToColor(d.Color)))),

        Row("music", w => new AdvCommandData_PlayBackgroundMusicGenerator { BackgroundMusicId = w.Id(Music) },
            (AdvCommandData_PlayBackgroundMusic d) => AtOnce(() => Sounds.PlayMusic(d.BackgroundMusicId))).Inline("play_bgm", 1),
        Row("sound", w => new AdvCommandData_PlaySoundEffectGenerator { SoundEffectId = w.Id(Sound) },
            (AdvCommandData_PlaySoundEffect d) => AtOnce(() => Sounds.PlaySoundEffect(d.SoundEffectId, 0))).Inline("play_se", 1),
        Row("voice", w => new AdvCommandData_PlayDollVoiceGenerator { DollId = w.Id(Doll), VoiceId = w.Id(Voice) },
            (AdvCommandData_PlayDollVoice d) => AtOnce(() => Sounds.PlayVoice(d.DollId, d.VoiceId, VoiceType.Story)))
            .Inline("play_voice", 2),
        Row<AdvCommandData_StopBackgroundMusic>("stop_music", () => AtOnce(() => Sounds.StopMusic(false))).Inline("stop_bgm", 0),
        Row("move",
            w => new AdvCommandData_MoveToCharacterGenerator
                { PositionId = w.Id(Slot), MovePosition = w.Point(), MoveTime = w.Seconds(0) },
            (AdvCommandData_MoveToCharacter d) => new AdvCommand_MoveTo(SlotOf(d)._Widget, d.MovePosition, d.MoveTime)),
        Row("move_balloon",
            w => new AdvCommandData_MoveToMessageFrameGenerator { MovePosition = w.Point(), MoveTime = w.Seconds(0) },
            (AdvCommandData_MoveToMessageFrame d) =>
                new AdvCommand_MoveTo(Stage.TalkRoot.CurrentTalkWidget, d.MovePosition, d.MoveTime)),
        Row("scroll",
            w => new AdvCommandData_ScrollToBackgroundGenerator
            {
                MoveTime = w.Seconds(), CurveDataX = w.Option("x", "0:0,1:1").Curve(), CurveDataY = w.Option("y", "0:.5").Curve(),
            },
            (AdvCommandData_ScrollToBackground d) => new AdvCommand_ScrollToBackground(d)),
        Row("bars", w => new AdvCommandData_SetVisibleGuiGenerator { IsVisible = w.Switch() },
            (AdvCommandData_SetVisibleGui d) => AtOnce(() => Stage.BaseRoot.ShowBars(d.IsVisible != 0, d.IsVisible != 0))),
        Row("effect_bg",
            w => new AdvCommandData_PlayBackgroundSwfGenerator
            {
                LinkageName = w.Name(Clip), Position = w.Option("at", "0,0").Point(),
                IsBackwards = w.Flag("backwards"), IsLoop = w.Flag("loop"), LoopFrom = w.Option("from", "0").Int(),
            },
            (AdvCommandData_PlayBackgroundSwf d) => new AdvCommand_PlayBackgroundSwf(d)),
        Row("movie",
            w => new AdvCommandData_PlayVideoGenerator
            {
                PrefabName = w.Name(Movie), IsLoop = w.Flag("loop"), LoopFrom = w.Option("from", "0").Int(),
            },
            (AdvCommandData_PlayVideo d) => AtOnce(() => Stage.VideoPlayer.Play(d.PrefabName))),

        Row("cutscene",
            w => new AdvCommandData_PlayCutSceneGenerator
            {
                SceneName = w.Name(w.Flag("preload") == 1 ? PreloadedScene : AdvThing.Scene),
                FadeTimeSec = w.Seconds(UsualFade), FadeColor = w.PackedColour(),
            },
            (AdvCommandData_PlayCutScene d) =>
                AtOnce(() => CutScenes.LoadAndPlayCutScene(d.SceneName, IntToColor(d.FadeColor), Duration(d.FadeTimeSec)))),
        Row("object",
            w => new AdvCommandData_PlaySpineGenerator
            {
                PositionId = w.Id(Slot), PrefabName = w.Name(AdvThing.Object),
                Width = w.Option("width", "512").Int(1, AdvCommand_PlaySpine.LargestSide),
                Height = w.Option("height", "512").Int(1, AdvCommand_PlaySpine.LargestSide),
                Position = w.Option("at", "0,0").Point(), Scale = w.Option("scale", "1,1").Point(),
            },
            (AdvCommandData_PlaySpine d) => new AdvCommand_PlaySpine(SlotOf(d), d)),
        Row("jump", w => new AdvCommandData_JumpGenerator { TurnNo = w.Id(Label), ButtonText = "" },
            (AdvCommandData_Jump d) => new AdvCommand_Jump(d.TurnNo, d.ButtonText)),
        Row("effect",
            w => new AdvCommandData_PlayCharacterSwfGenerator
            {
                PositionId = w.Id(Slot), LinkageName = w.Name(Clip), Position = w.Option("at", "0,0").Point(),
                IsBehind = w.Flag("behind"),
                IsBackwards = w.Flag("backwards"), IsLoop = w.Flag("loop"), LoopFrom = w.Option("from", "0").Int(),
            },
            (AdvCommandData_PlayCharacterSwf d) => new AdvCommand_PlayCharacterSwf(SlotOf(d), d))
            .Inline("play_swf", 9, w => new AdvCommandData_PlayCharacterSwfGenerator
            {
                LinkageName = w.Name(Clip), PositionId = w.Int(0, 2) + (w.Int() == 1 ? AdvCharacterRootWidget.Mirrored : 0),
                IsBehind = w.Truth(), Position = w.Point(), IsBackwards = w.Truth(), IsLoop = w.Truth(),
                LoopFrom = w.Int(short.MinValue),
            }),
        Row("scale_bg", w => new AdvCommandData_ScaleToBackgroundGenerator { Scale = w.Point(), ScaleTime = w.Seconds(0) },
            (AdvCommandData_ScaleToBackground d) => new AdvCommand_ScaleTo(Scenery.CurrentBgWidget, d.Scale, d.ScaleTime)),
        Row("scale", w => new AdvCommandData_ScaleToCharacterGenerator
            { PositionId = w.Id(Slot), Scale = w.Point(), ScaleTime = w.Seconds(0) },
            (AdvCommandData_ScaleToCharacter d) =>
                new AdvCommand_ScaleTo(SlotOf(d)._Widget, SlotOf(d).Mirror(d.Scale), d.ScaleTime)),
        Row("zoom", w => new AdvCommandData_MoveAndScaleToCharacterRootGenerator
            { Move = w.Point(), Scale = w.Point(), Time = w.Seconds(0) },
            (AdvCommandData_MoveAndScaleToCharacterRoot d) =>
                new AdvCommand_MoveAndScaleTo(Stage.CharacterRoot, d.Move, d.Scale, d.Time)),
        Row("zoom_bg",
            w => new AdvCommandData_MoveAndScaleToBackgroundGenerator
            { Move = w.Point(), Scale = w.Point(), Time = w.Seconds(0) },
            (AdvCommandData_MoveAndScaleToBackground d) =>
                new AdvCommand_MoveAndScaleTo(Scenery.CurrentBgWidget, d.Move, d.Scale, d.Time)),
        Row("sprite",
            w => new AdvCommandData_AddCharacterSpriteGenerator
            {
                PositionId = w.Id(Slot), SpritePath = w.Name(Picture), Position = w.Point(),
                Scale = w.HasMore ? w.Point() : Vector2.One,
            },
            (AdvCommandData_AddCharacterSprite d) => AtOnce(SlotOf(d), slot => slot.AddSprite(d.SpritePath, d.Position, d.Scale)))
            .Inline("add_sprite", 6),
        Row("remove_sprite", w => new AdvCommandData_RemoveCharacterSpriteGenerator { PositionId = w.Id(Slot) },
            (AdvCommandData_RemoveCharacterSprite d) => AtOnce(SlotOf(d).RemoveAttachments)).Inline("remove_sprite", 1),

        Row("blur_bg", w => new AdvCommandData_BlurBackgroundGenerator { Radius = w.Int(0, sbyte.MaxValue) },
            (AdvCommandData_BlurBackground d) => AtOnce(() => Scenery.SetFilter(FilterType.GaussBlur, d.Radius, false))),
        Row("monotone",
            w => new AdvCommandData_MonotoneGenerator
                { BackgroundColor = ColorToVector3(w.Colour()), CharacterColor = ColorToVector3(w.Colour()) },
            (AdvCommandData_Monotone d) =>
                new AdvCommand_Monotone(Vector3ToColor(d.BackgroundColor, 1), Vector3ToColor(d.CharacterColor, 1))),
        Row("flash",
            w => new AdvCommandData_FlashScreenGenerator { TimeSec = w.FlashTime(), FlashColor = w.PackedColour(Colour.White) },
            (AdvCommandData_FlashScreen d) => AdvCommand_FadeScreen.Flash(IntToColor(d.FlashColor), d.TimeSec)),
        Row("fade_in",
            w => new AdvCommandData_FadeInScreenGenerator { TimeSec = w.Seconds(UsualFade), FadeColor = w.PackedColour() },
            (AdvCommandData_FadeInScreen d) => AdvCommand_FadeScreen.In(IntToColor(d.FadeColor), d.TimeSec)),
        Row("fade_out",
            w => new AdvCommandData_FadeOutScreenGenerator { TimeSec = w.Seconds(UsualFade), FadeColor = w.PackedColour() },
            (AdvCommandData_FadeOutScreen d) => AdvCommand_FadeScreen.Out(IntToColor(d.FadeColor), d.TimeSec)),
        Row<AdvCommandData_StopSe>("stop_sound", () => AtOnce(StopSoundEffects)),
        Row<AdvCommandData_StopDollVoice>("stop_voice", () => AtOnce(Sounds.StopAllVoice)),
        Row<AdvCommandData_StopAllSound>("silence", () => AtOnce(StopAllSound)),
        Row("header", w => new AdvCommandData_SetVisibleHeaderGenerator { IsVisible = w.Switch() },
            (AdvCommandData_SetVisibleHeader d) => AtOnce(() => Stage.BaseRoot.ShowBars(header: d.IsVisible != 0))),
        Row("wait", w => new AdvCommandData_WaitGenerator { TimeSec = w.Seconds() },
            (AdvCommandData_Wait d) => new AdvCommand_Wait(d.TimeSec)),

        Row<AdvCommandData_FadeMessage>("fade_message",
            () => AtOnce(() => Stage.TalkRoot.CurrentTalkWidget?.SetDisplayType(AdvTalkWidget.EDisplayType.Fade)))
            .Inline("fade_message", 0),
        Row("story_voice",
            w => new AdvCommandData_PlayStoryVoiceGenerator { CueName = w.Name(VoiceSheet), VoiceId = w.Id(Voice) },
            (AdvCommandData_PlayStoryVoice d) => AtOnce(() => PlayStoryVoice(d.CueName, d.VoiceId)))
                .Inline("play_story_voice", 2),
        Row<AdvCommandData_StopCutScene>("stop_cutscene", () => new AdvCommand_Await(() => CutScenes.IsUnloaded, StopCutScene)),
        Row("light", w => new AdvCommandData_LoadSceneLightSettingsGenerator
            { SceneName = w.Flag("off") == 1 ? "" : w.Name(AdvThing.Scene) },
            (AdvCommandData_LoadSceneLightSettings d) => AtOnce(() => Stage.LoadAndActivateAdditiveSceneAsync(d.SceneName))),
        Row("arrow", w => new AdvCommandData_SetVisibleArrowGenerator { IsVisible = w.Switch() },
            (AdvCommandData_SetVisibleArrow d) => AtOnce(() => Stage.TalkRoot.SetVisibleArrow(d.IsVisible != 0))),
        Row("footer", w => new AdvCommandData_SetVisibleFooterGenerator { IsVisible = w.Switch() },
            (AdvCommandData_SetVisibleFooter d) => AtOnce(() => Stage.BaseRoot.ShowBars(footer: d.IsVisible != 0))),
        Row("repeat_sound", w => new AdvCommandData_RepeatSeGenerator { SeId = w.Id(Sound), IntervalSec = w.Interval() },
            (AdvCommandData_RepeatSe d) => AtOnce(() => Executor.RepeatSEController.StartRepeatSE(d.SeId, d.IntervalSec)))
                .Inline("repeat_se", 2),
        Row<AdvCommandData_SlideInScreen>("wipe_in", () => new AdvCommand_SlideScreen(isIn: true)),
        Row<AdvCommandData_SlideOutScreen>("wipe_out", () => new AdvCommand_SlideScreen(isIn: false)),
        Row<AdvCommandData_WaitCutSceneFinish>("wait_cutscene", () => new AdvCommand_Await(() => CutScenes.IsFinished)),

        Row("show_bg", w => new AdvCommandData_SetVisibleBackgroundGenerator { IsVisible = w.Switch() },
            (AdvCommandData_SetVisibleBackground d) => AtOnce(() => Scenery.SetShown(d.IsVisible != 0))),
    ]);

    /// <summary>
    /// Looked up at each use and not kept in a field, so the static table can be built before a
    /// sound manager is registered. Require is reached only when a factory or its action runs.
    /// </summary>
    private static SoundManager Sounds => ServiceLocator.Require<SoundManager>();

    /// <summary>
    /// The rows stop_cutscene and wait_cutscene read this inside the condition they give to
    /// AdvCommand_Await, so each look at IsFinished asks the registered player for its present
    /// state.
    /// </summary>
    private static AdventureCutScenePlayer CutScenes => ServiceLocator.Require<AdventureCutScenePlayer>();

    /// <summary>
    /// Sets each Id to the row's position, counted from 0: "nothing" gets 0, "background" 1 and
    /// "reset_bg" 2. A row put between the first two would turn "background" into 2, and scripts
    /// already stored with 1 would run the new row instead. New rows therefore belong at the end.
    /// The copy made by "with" keeps the rest of the entry, including what Inline added.
    /// </summary>
    private static AdvCommandExecInfo[] Numbered(AdvCommandExecInfo[] rows) =>
        [.. rows.Select((row, id) => row with { Id = id })];

    /// <summary>
    /// Builds a row whose command carries data. The initializer in the writer runs from top to
    /// bottom and takes the arguments in that order, so swapping two of its members changes the
    /// syntax of the script word. The compiler infers TView from the typed parameter of the
    /// factory, as in (AdvCommandData_Wait d), and the record is viewed as that type before the
    /// command is made. The number given to Inline matches the values its writer reads, a point
    /// counting as two: add_sprite has a slot, a path and two points, which makes 1 + 1 + 2 + 2 =
    /// 6.
    /// </summary>
    private static AdvCommandExecInfo Row<TView>(
        string word,
        Func<AdvArguments, AdvCommandDataGenerator> write,
        Func<TView, AdvCommand> make
    )
        where TView : AdvCommandData, new() => new(word, typeof(TView), write, data => make(data.As<TView>()));

    /// <summary>
    /// Builds a row for a command without arguments. Neither lambda looks at what it is given: the
    /// writer creates an empty record of the type through RecordType, and the factory calls make
    /// without the data. With no typed lambda to infer from, such a row has to name TView itself.
    /// The type still matters, since it is what the entry and the written record are known by.
    /// </summary>
    private static AdvCommandExecInfo Row<TView>(string word, Func<AdvCommand> make)
        where TView : AdvCommandData =>
        new(word, typeof(TView), _ => (AdvCommandDataGenerator)RecordType.Of(typeof(TView)).NewWriter(), _ => make());

    /// <summary>
    /// Shared by fade_in_bg and fade_out_bg, whose generators have a common base. The row names the
    /// generator to create, and only that type tells the two records apart, so it must agree with
    /// the isIn value in the same row's factory. The flag is read before the colour.
    /// </summary>
    private static TWriter WriteFade<TWriter>(AdvArguments words)
        where TWriter : AdvCommandData_FadeBackgroundGenerator, new() =>
        new() { IsKeepColor = words.Flag("keep"), Color = words.PackedColour() };

    /// <summary>
    /// Finds the widget for the record's PositionId on the current stage. The number comes from the
    /// script, so a place the stage does not have is reported as a FormatException. The rows call
    /// this while the command is being made and not inside its action, so a wrong place shows up
    /// before OnBegin.
    /// </summary>
    private static AdvCharacterWidget SlotOf(AdvCommandData_CharacterBase data) =>
        Stage.CharacterRoot.GetCharacterWidget(data.PositionId)
        ?? throw new FormatException($"The stage has no place {data.PositionId}.");

    /// <summary>
    /// Wraps an action in a command that runs it in OnBegin and counts as finished all along, so it
    /// does not hold the turn. Skip calls OnBegin too, so a skipped "background" row still changes
    /// the background. What stands inside a lambda is looked up when the command begins, whereas a
    /// method group such as Scenery.ResetAnimation has its target fixed when the command is made.
    /// </summary>
    private static AdvCommand_AtOnce AtOnce(Action action) => new(action);

    /// <summary>
    /// Takes the slot as an argument so that SlotOf is evaluated before the command exists. The
    /// command then keeps that widget, even if it begins later. Used by focus and sprite, whose
    /// actions need both the slot and values from the record.
    /// </summary>
    private static AdvCommand_AtOnce AtOnce(AdvCharacterWidget slot, Action<AdvCharacterWidget> action) =>
        new(() => action(slot));

    /// <summary>
    /// Serves the stop_sound row and, through StopAllSound, the silence row.
    /// </summary>
    private static void StopSoundEffects()
    {
        // The repeats go first, since one that was still running could start its sound again after
        // the effects had been stopped.
        Executor.RepeatSEController.StopAllRepeatSE();
        Sounds.StopAllSoundEffect();
        Sounds.Clear();
    }

    /// <summary>
    /// Does the work of the rows stop_music, stop_voice and stop_sound in one command. Going
    /// through StopSoundEffects matters, because stopping the sounds alone would leave a
    /// repeat_sound running. A new kind of sound that silence should cover has to be added here.
    /// </summary>
    private static void StopAllSound()
    {
        Sounds.StopMusic(false);
        Sounds.StopAllVoice();
        StopSoundEffects();
    }

    private static void PlayStoryVoice(string sheet, int voiceId)
    {
        // The sheet has to be set up first, as PlayAdventureSound is given only the number. Two
        // rows with the same VoiceId and different CueNames are told apart by this call alone.
        Sounds.InitializeAdventureResource(sheet);
        Sounds.PlayAdventureSound(voiceId);
    }

    /// <summary>
    /// Begins the stop_cutscene command, whose AdvCommand_Await then holds the turn until
    /// IsUnloaded is true. When the command is skipped this still runs, but nothing waits for the
    /// unloading, since AdvCommand_Await does not override GotoTurnEnd.
    /// </summary>
    private static void StopCutScene()
    {
        // With the cut scene already unloaded there is nothing to stop, and the command is over at
        // once because its condition is met from the start.
        if (!CutScenes.IsUnloaded)
            CutScenes.StopCutScene();
    }
}
