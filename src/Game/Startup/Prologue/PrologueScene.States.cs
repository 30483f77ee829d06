/*
 * Holds the prologue states that play a movie or a story. Each starts its content in OnEnter and
 * calls ShowContent, so that a waiting loading cover can lift. All but the opening movie end in
 * Advance, which records a step and moves on to what follows it. The two movie states also start
 * downloads, are driven by Update and let go of their movie in OnExit. The opening movie ends the
 * prologue, by way of the download scene or the first story.
 */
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

        /// <summary>
        /// Reported as Top like the title, so StartInternalLoading picks effect Type1 on the way
        /// out of this state too.
        /// </summary>
        public override EStateType StateType => EStateType.Top;

        public override void OnEnter(PrologueScene scene)
        {
            // The scope lasts until OnEnter returns; OnExit clears the cache by the same tag.
            using var _ = ResourceManager.Instance.For(ResourceTag);
            Sound.PlayMusic(TitleScene.TitleMusic);
            Downloader.StartDownloadPrologueAssetBundles();
            mMovie.OnAnimationFinishedCallback = () =>
            {
                // When the download outlasts the movie, the popup is given NextState to call;
                // otherwise the scene moves on at once.
                if (Downloader.IsRunning)
                    DownloadPopupWidget.ShowAssetBundleDownloadPopup(NextState);
                else
                    NextState();
            };
            mMovie.Play();
            scene.ShowContent();

            // The step changes only from the covered callback, so this state's OnExit, with its
            // Gui.Reset, runs behind the cover. OP10 then enters State_Top.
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

    /// <summary>A story, after which a step is done.</summary>
    private abstract class State_Story(EStateType type, string story, ETutorialProgress done, bool isNotErasedFinished = true)
        : State
    {
        public override EStateType StateType => type;

        public override void OnEnter(PrologueScene scene)
        {
            // OnFinished is virtual and is called when the story ends, so a subclass can add to
            // the change of step or delay it.
            AdventureUtility.StartAdventure(story, () => OnFinished(scene), isNotErasedFinished);
            scene.ShowContent();
        }

        protected virtual void OnFinished(PrologueScene scene) => scene.Advance(done);
    }

    /// <summary>The rest of the game is downloaded behind the first story.</summary>
    private sealed class State_OP30() : State_Story(EStateType.OP30, "Prologue_0001_00_00_00_00", OP30)
    {
        public override void OnEnter(PrologueScene scene)
        {
            Sound.StopMusic(true);
            Downloader.StartDownloadAllAssetBundles();
            base.OnEnter(scene);
        }
    }

    private sealed class State_OP50()
        : State_Story(EStateType.OP50, "Prologue_0002_00_00_00_00", OP50, isNotErasedFinished: false)
    {
        protected override void OnFinished(PrologueScene scene)
        {
            // The music is stopped before the step is recorded, because OP50 leads straight on to
            // the second battle.
            Sound.StopMusic(true);
            base.OnFinished(scene);
        }
    }

    private sealed class State_OP70() : State_Story(EStateType.OP70, "Prologue_0004_00_00_00_00", OP70)
    {
        protected override void OnFinished(PrologueScene scene)
        {
            // As after OP50, the next step is a battle, here the third one, so the music ends
            // first.
            Sound.StopMusic(true);
            base.OnFinished(scene);
        }
    }

    private sealed class State_OP90() : State_Story(EStateType.OP90, "Prologue_0005_00_00_00_00", OP90)
    {
        /// <summary>
        /// OP90 leads to the opening movie within this same scene, so the screen is covered before
        /// the states change. The other stories lead to battles, which are changes of scene, and
        /// call Advance directly.
        /// </summary>
        protected override void OnFinished(PrologueScene scene) => scene.StartInternalLoading(() => base.OnFinished(scene));
    }

    private sealed class State_OpeningMovie : State
    {
        private readonly OpeningMoviePlayer mMovie = new();

        public override EStateType StateType => EStateType.Opening;

        public override void OnEnter(PrologueScene scene)
        {
            Downloader.IsIndicatorHorizontal = true;
            // Asked for here as well as in State_OP30, because a player who resumes at OP90 enters
            // this state without passing that one.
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
            // OnExit sets this too, but on the way to another scene it runs only when this scene
            // is being unloaded, which is later than here.
            Downloader.IsIndicatorHorizontal = false;
            // While bundles are still coming, the download scene takes over and OP100 is not
            // recorded here. Otherwise OP100 is recorded under the cover, and FirstStory is handed
            // ShowContent so that the cover can lift.
            if (Downloader.IsRunning)
                Loading.StartLoading(DownloadScene.SceneName, ELoadingEffectType.Type0);
            else
                scene.StartInternalLoading(() =>
                    TutorialProgressUtility.UpdateProgress(OP100, () => FirstStory.Begin(scene.ShowContent))
                );
        }
    }
}
