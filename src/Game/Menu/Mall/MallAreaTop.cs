using Vantrel.Gui;
using Vantrel.Media;

namespace Menu;

/// <summary>The first screen of an area: its owner says a line from the server, and the way back is the flight home.</summary>
public abstract class MallAreaTop : FrameImage
{
    private const int OwnerArrived = 6;

    private readonly TextField mCommentText;
    private readonly AnimationWidget mOwnerAnim;
    private MallCutScene? mFlight;

    protected MallAreaTop(string symbol, string comment = "txtComment", string owner = "mcOwnerAnim")
        : base($"{MenuMall.SwfName}:{symbol}")
    {
        IsVisible = false;
        mCommentText = Bind<TextField>(comment);
        mOwnerAnim = Bind<AnimationWidget>(owner);
        BindButton("mcBackBtn", SystemSound.Cancel, GoToHome);
        ServiceLocator.Require<GuiManager>().Root.AddChild(this);
    }

    /// <summary>Opens after a flight, whose figure of the owner waits there until her picture takes its place.</summary>
    public void ArriveBy(MallCutScene flight)
    {
        mFlight = flight;
        flight.PlayWithoutFooter(() => Request(), ownersStay: true);
    }

    /// <summary>Opens with a new line; with the last one if the server has none to give.</summary>
    public void Request(Action? onOpened = null) =>
        AskForComment(
            comment =>
            {
                mCommentText.Text = comment;
                Open();
                onOpened?.Invoke();
            },
            Open
        );

    public void Open()
    {
        IsVisible = true;
        mFlight?.ShowOwners(false);
        App.Screen.TurnPage();
        TakeBackKey(GoToHome);
        mOwnerAnim.PlayAnimation(0, OwnerArrived);
    }

    /// <summary>Makes way for a list that comes with an answer.</summary>
    public void Close()
    {
        IsVisible = false;
        App.Screen.AwaitPage();
    }

    public void GoToHome()
    {
        IsVisible = false;
        var home = ServiceLocator.Require<MallTopManager>().mallTopWidget;
        ServiceLocator.Require<MallCutSceneManager>().cutSceneGoToHome.PlayCutScene(home.Open);
    }

    protected abstract void AskForComment(Action<string> onAnswer, Action onRefused);
}
