/*
 * Fills the area above the carousel according to the kind of set that init receives. For a rare
 * set with featured things, SetView starts a rotation: OnUpdate counts the wait down, moves the
 * index on and calls ShowFeatured, which fills the view with a doll or a film. Other kinds get a
 * still view, and for a step set also its lamps. The set, the index and the timing flag are shared
 * by all these steps, so init stores the set before anything else.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Menu;

/// <summary>
/// What is above the carousel: the featured dolls and films of a rare set in turn, or the poster of another kind.
/// </summary>
public class GachaTop3dView : FrameImage
{
    /// <summary>
    /// How long one featured thing stays, in the unit of App.Clock.Delta.
    /// </summary>
    private const float MaxWaitTime = 6;
    private const int FilmSize = 400;
    private const int StrikingState = 1;
    private const int LampAhead = 0;
    private const int LampDone = 1;
    private const int LampLit = 2;

    private static readonly string[] sForBoth =
    [
        "mc01ObiType_Img",
        "mc00RARE",
        "mc00Atri",
        "txtType",
        "txt_Status01",
        "mcDetailBtn",
    ];
    private static readonly string[] sForDolls = ["PositionCopy", "mcPosition3", "mcCvFlame", "txt_Status02"];
    private static readonly string[] sForFilms = ["PositionCopy2", "mcFilmPosition"];

    private readonly GachaResourcesManager mResources = ServiceLocator.Require<GachaResourcesManager>();
    private readonly GachaBoard mPaper = new(GachaField.Find(GachaField.Paper));

    private GachaSetData? mGachaSetData;
    private AnimationWidget? mEventGachaTop;
    /// <summary>
    /// Replaced with each featured thing, so the one detail button opens the popup of what is on
    /// show.
    /// </summary>
    private Action? mShowDetail;

    /// <summary>Counts through the featured dolls, and on through the films.</summary>
    private int mIndexDoll;
    private float mWaitTime;
    private bool mIsTimeCount;

    public GachaTop3dView()
    {
        // As a child of the camera, the object follows wherever the camera goes.
        if (mResources.Fie_6004_01?.Transform is { } lights)
        {
            lights.SetParent(Camera.Main?.Transform);
            lights.Position = Vector3.Zero;
        }
        BindButton("mcDetailBtn", () => mShowDetail?.Invoke());
        ShowOnly([]);
        // Paired with UnregisterUpdate in OnDestroy; without that the timer would go on calling a
        // destroyed view.
        ServiceLocator.Require<TimerManager>().RegisterUpdate(OnUpdate, EUpdateFrequency.Frequency_1);
    }

    /// <summary>Whether the poster beside a featured doll has yet to come.</summary>
    public bool AwaitsPoster => mPaper.IsAwaited;

    private static ResourceManager Pictures => ResourceManager.Instance;

    private int FeaturedCount => mGachaSetData is { } set ? set.PickUpDollListListCount + set.PickUpFilmListListCount : 0;

    public void init(GachaSetData? set)
    {
        mGachaSetData = set;
        mIndexDoll = 0;
        if (set is { TypeCode: (int)EGachaType.Step })
            ShowSteps(set.StepCurrent);
        // False for a step or normal set, or for none, which stops the rotation and clears the
        // doll and the paper.
        SetView(set is { TypeCode: (int)EGachaType.Rare });
        App.Screen.TurnPage();
    }

    /// <summary>Clears the stage, or begins with the featured things. What was there stays until the first of them comes.</summary>
    public void SetView(bool isShow)
    {
        mResources.Fie_6004_01?.SetActive(isShow);
        // The count is checked here because OnUpdate takes the index modulo FeaturedCount, which
        // would divide by zero if nothing were featured.
        mIsTimeCount = isShow && FeaturedCount > 0;
        if (mIsTimeCount)
        {
            ShowFeatured();
            return;
        }
        mResources.DestroyTopDoll();
        mPaper.Clear();
        ShowOnly([]);
    }

    protected override void OnDestroy()
    {
        // Get with a null check, unlike Require in the constructor, allows for the timer manager
        // being gone already.
        ServiceLocator.Get<TimerManager>()?.UnregisterUpdate(OnUpdate);
        mPaper.Clear();
        base.OnDestroy();
    }

    private void OnUpdate()
    {
        if (!mIsTimeCount)
            return;
        mWaitTime -= App.Clock.Delta;
        if (mWaitTime > 0)
            return;
        // With two dolls and one film the index runs 0, 1, 2 and back to 0, where 2 is the film.
        mIndexDoll = (mIndexDoll + 1) % FeaturedCount;
        ShowFeatured();
    }

    private void ShowFeatured()
    {
        // The wait starts when the thing is asked for, so the time a doll's model takes to load
        // counts towards it.
        mWaitTime = MaxWaitTime;
        if (mGachaSetData is not { } set)
            return;
        if (mIndexDoll >= set.PickUpDollListListCount)
        {
            // The dolls' count is taken off to get the film's own index: with two dolls, index 2
            // is film 0.
            SetViewContents(set.GetPickUpFilmList(mIndexDoll - set.PickUpDollListListCount));
            return;
        }
        var doll = set.GetPickUpDollList(mIndexDoll);
        // Texts and pictures change only in the callback, together with the model, so the last
        // thing stays on view while this one loads.
        mResources.CreateGachaTopDoll(doll.DollId, model => SetViewContents(doll, model));
    }

    private void SetViewContents(GachaDollData doll, SceneObject model)
    {
        Describe(sForDolls, doll.Name, GachaPrize.GradeOf(doll), doll.Type);
        SetText("txt_Status02", doll.CharacterVoice);
        mPaper.Show(done => Pictures.GetDollCardIllustNamePictureAsync(doll.DollId, done));
        SlideIn("mcPosition3", "mcPosition3", done => Pictures.GetDollAnotherNameImgAsync(doll.DollId, done));
        SlideIn("PositionCopy", "mcPosition4", done => Pictures.GetGachaDollTextImgAsync(doll.DollId, done));
        GachaResourcesManager.Animate(model, StrikingState, "attack2");
        mShowDetail = () => mResources.GachaDollDetailPopup.OpenPopup(doll);
    }

    private void SetViewContents(GachaFilmData film)
    {
        // A film has neither model nor poster, so those of the doll before it are taken away
        // first.
        mResources.DestroyTopDoll();
        mPaper.Clear();
        Describe(sForFilms, film.Name, film.Rarity, film.Type);
        Bind<FrameImage>("mcFilmPosition").ShowPicture(done => Pictures.GetFilmBigIconAsync(film.FilmId, done), size: FilmSize);
        SlideIn("PositionCopy2", "mcPosition2", done => Pictures.GetGachaFilmTextImgAsync(film.FilmId, done));
        mShowDetail = () => mResources.GachaFilmDetailPopup.OpenPopup(film);
    }

    private void Describe(string[] parts, string name, int grade, int role)
    {
        ShowOnly([.. sForBoth, .. parts]);
        // Grades and roles count from 1 and frames from 0, so grade 3 shows frame 2.
        SetFrame("mc00RARE", grade - 1);
        SetFrame("mc00Atri", role - 1);
        SetText("txtType", EditExt.ERoleDisplayName(role));
        SetText("txt_Status01", name);
    }

    private void ShowOnly(string[] parts)
    {
        // Goes through the parts of both layouts, so those of a film vanish when a doll follows.
        // An empty list hides them all.
        foreach (string part in sForBoth.Concat(sForDolls).Concat(sForFilms))
            SetVisible(part, parts.Contains(part));
        // Null without a set, which matches no kind and so hides all three posters.
        var kind = (EGachaType?)mGachaSetData?.TypeCode;
        SetVisible("mc00NomalGachaTop", kind == EGachaType.Normal);
        SetVisible("mcGachaAnimeposition", kind == EGachaType.Step);
        SetVisible("mcStepUp", kind == EGachaType.Step);
    }

    private void SlideIn(string clip, string slot, PictureLoad picture)
    {
        var sliding = Bind<AnimationWidget>(clip);
        sliding.Bind<FrameImage>(slot).ShowPicture(picture);
        sliding.PlayAnimation(0, LastFrame);
    }

    private void ShowSteps(int current)
    {
        // The poster is built for the first step set shown and used again for later ones.
        if (mEventGachaTop == null)
        {
            var poster = new FrameImage("EventGachaTop.swf:mcMain");
            Bind<FrameImage>("mcGachaAnimeposition").AddChild(poster);
            mEventGachaTop = poster.Bind<AnimationWidget>("mcStepUpGachaIlluast");
        }
        mEventGachaTop.PlayAnimation(0, LastFrame);
        // A step outside the range leaves the lamps as they were.
        if (current is < 1 or > GachaRules.LastStep)
            return;
        // At step 2, lamp 1 is done, lamp 2 is lit and any later ones are still ahead.
        for (int step = 1; step <= GachaRules.LastStep; step++)
            SetFrame(
                $"mcStepUp/mcStep{step}",
                step < current ? LampDone
                    : step == current ? LampLit
                    : LampAhead
            );
    }
}
