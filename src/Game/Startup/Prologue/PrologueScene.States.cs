using Menu;
using Vantrel.Adventure;
using Vantrel.Download;
using Vantrel.Gui;
using Vantrel.Media;
using Vantrel.Title;
using static Vantrel.Engine.ETutorialProgress;

namespace Vantrel.Prologue;

// The two movies and the stories between them.
public partial class PrologueScene
{
    private static GuiManager Gui => ServiceLocator.Require<GuiManager>();
    private static SoundManager Sound => ServiceLocator.Require<SoundManager>();

    /// <summary>A movie plays while the prologue is downloaded.</summary>
    private sealed class State_PrologueAssetDL : State
    {
        private const string ResourceTag = nameof(State_PrologueAssetDL);

        private readonly ScreenMovie<VertMovieSkipWidget> mMovie = new("Movie/DownloadMovie_White.usm");

        public override EStateType StateType => EStateType.Top;

        public override void OnEnter(PrologueScene scene)
        {
            using var _ = ResourceManager.Instance.For(ResourceTag);
            Sound.PlayMusic(TitleScene.TitleMusic);
            Downloader.StartDownloadPrologueAssetBundles();
            mMovie.OnAnimationFinishedCallback = () =>
            {
                if (Downloader.IsRunning)
                    DownloadPopupWidget.ShowAssetBundleDownloadPopup(NextState);
                else
                    NextState();
            };
            mMovie.Play();
            scene.ShowContent();

            void NextState() => scene.StartInternalLoading(() => scene.Advance(OP10));
        }

        public override void Update(PrologueScene scene) => mMovie.Update();

        public override void OnExit(PrologueScene scene)
        {
            mMovie.LetGo();
            Gui.Reset();
            ResourceManager.Instance.RemoveAllResourcesCacheByTag(ResourceTag, false);
        }
    }

    /// <summary>A story, after which a step is done. The rest of the game is downloaded behind the first.</summary>
    private sealed class State_Story(EStateType type, string story, ETutorialProgress done) : State
    {
        public override EStateType StateType => type;

        public override void OnEnter(PrologueScene scene)
        {
            if (done == OP30)
            {
                Sound.StopMusic(true);
                Downloader.StartDownloadAllAssetBundles();
            }
            AdventureUtility.StartAdventure(story, () => OnFinished(scene), isNotErasedFinished: done != OP50);
            scene.ShowContent();
        }

        private void OnFinished(PrologueScene scene)
        {
            if (done is OP50 or OP70)
                Sound.StopMusic(true);
            if (done == OP90)
                scene.StartInternalLoading(() => scene.Advance(done));
            else
                scene.Advance(done);
        }
    }

    private sealed class State_OpeningMovie : State
    {
        private readonly OpeningMoviePlayer mMovie = new();

        public override EStateType StateType => EStateType.Opening;

        public override void OnEnter(PrologueScene scene)
        {
            Downloader.IsIndicatorHorizontal = true;
            Downloader.StartDownloadAllAssetBundles();
            mMovie.OnAnimationFinishedCallback = () => OnAnimationFinished(scene);
            mMovie.Play();
            scene.ShowContent();
        }

        public override void Update(PrologueScene scene) => mMovie.Update();

        public override void OnExit(PrologueScene scene)
        {
            mMovie.LetGo();
            Downloader.IsIndicatorHorizontal = false;
        }

        private static void OnAnimationFinished(PrologueScene scene)
        {
            Gui.Reset();
            Camera.Main?.ClearMode = ClearMode.SolidColour;
            Downloader.RemoveIndicator();
            Downloader.IsIndicatorHorizontal = false;
            if (Downloader.IsRunning)
                Loading.StartLoading(DownloadScene.SceneName, ELoadingEffectType.Type0);
            else
                scene.StartInternalLoading(() =>
                    TutorialProgressUtility.UpdateProgress(OP100, () => FirstStory.Begin(scene.ShowContent))
                );
        }
    }
}
