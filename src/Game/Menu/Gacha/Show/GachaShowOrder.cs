using Vantrel.Records;

namespace Menu;

/// <summary>The scenes of which a show is made.</summary>
public enum GachaScene
{
    Staging1,
    Staging2,

    /// <summary>A star or a reel tells whether a doll or a film is next.</summary>
    Branch,
    DollIntro,
    DollReveal,

    /// <summary>A duplicate that was tapped away goes straight into her star.</summary>
    ShortReveal,
    FilmIntro,
    FilmReveal,
}

/// <summary>Where a show is played.</summary>
public interface IGachaStage
{
    /// <summary>Ends the scene that is on and begins another.</summary>
    void Play(GachaScene scene, GachaPrize prize, Action onEnd, Action onSkipPoint);

    /// <summary>Ends the scene that is on, and the show.</summary>
    void End();
}

/// <summary>Which scene of one show follows which, and what a tap and a skip do. Scenes change only between two frames.</summary>
public sealed class GachaShowOrder(IReadOnlyList<GachaPrize> prizes, IGachaStage stage, Action<Action> inNextFrame)
{
    private GachaScene mScene;
    private int mResultIndex;
    private bool mIsPastSkipPoint;
    private bool mIsOver;

    /// <summary>Counts the scenes, so that a late word of one that is over does nothing.</summary>
    private int mTurn;

    private GachaPrize Prize => prizes[mResultIndex];

    public void Start() => Queue(prizes.Count == 0 ? Skip : () => Play(GachaScene.Staging1));

    public void Tap()
    {
        if (mIsOver || mTurn == 0)
            return;
        bool hasMoreToShow =
            mResultIndex < prizes.Count - 1
            || mScene switch
            {
                GachaScene.DollReveal => Prize.IsNew,
                GachaScene.ShortReveal or GachaScene.FilmReveal => false,
                _ => true,
            };
        if (hasMoreToShow)
            Finish();
        else
            Skip();
    }

    public void Skip()
    {
        if (mIsOver)
            return;
        Abandon();
        stage.End();
    }

    /// <summary>Nothing more is played, and nothing follows.</summary>
    public void Abandon() => mIsOver = true;

    private void Finish()
    {
        bool isDoll = Prize.Doll != null;
        GachaScene? next = mScene switch
        {
            GachaScene.Staging1 => GachaScene.Staging2,
            GachaScene.Staging2 => GachaScene.Branch,
            GachaScene.Branch when Prize.Grade >= GachaRules.TopGrade => isDoll ? GachaScene.DollIntro : GachaScene.FilmIntro,
            GachaScene.Branch or GachaScene.DollIntro or GachaScene.FilmIntro => isDoll
                ? GachaScene.DollReveal
                : GachaScene.FilmReveal,
            GachaScene.DollReveal when Prize.IsOverlapping && !mIsPastSkipPoint => GachaScene.ShortReveal,
            _ => null,
        };
        Queue(next is { } scene ? () => Play(scene) : PlayNextResult);
    }

    private void PlayNextResult()
    {
        if (++mResultIndex < prizes.Count)
            Play(GachaScene.Branch);
        else
            Skip();
    }

    private void Play(GachaScene scene)
    {
        mScene = scene;
        mIsPastSkipPoint = false;
        mTurn++;
        stage.Play(scene, Prize, InThisTurn(Finish), InThisTurn(() => mIsPastSkipPoint = true));
    }

    private void Queue(Action step) => inNextFrame(InThisTurn(step));

    private Action InThisTurn(Action action)
    {
        int turn = mTurn;
        return Callback.While(() => turn == mTurn && !mIsOver, action);
    }
}
