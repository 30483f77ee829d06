/*
 * Three link cut-ins are built once, one in each frame, and stay hidden on the cut-in layer to be
 * replayed. Drive and critical cut-ins are instead made anew for each play and discarded when
 * their animation ends. Initialize has to come before PlayLinkCutin can show anything, and Release
 * takes the kept widgets away. The list in sWidgetList holds the widgets and, by its identity,
 * also tells a build still under way whether it has been replaced.
 */
using Vantrel.Assets;
using Vantrel.Gui;
using Vantrel.Records;

namespace Vantrel.Battle;

/// <summary>The cut-ins of a chain of attacks: its dolls, each drive, and critical hits.</summary>
public static class DriveCutinEffect
{
    private const int OverDrive = 0;
    private const int TandemDrive = 1;
    private const int SynchroDrive = 2;

    private static readonly PerGame<List<LinkCutinWidget>?> sWidgetList = new();

    private static Widget Layer => ServiceLocator.Require<GuiManager>().Root_CutIn;

    /// <summary>Makes the link cut-ins, one in each frame.</summary>
    public static void Initialize()
    {
        // Without this, a second call would leave the earlier widgets on the layer with nothing
        // holding them.
        Release();
        List<LinkCutinWidget> widgets = [];
        sWidgetList.Value = widgets;
        // The condition turns true once Release or another Initialize has put something else in
        // sWidgetList, so leftover steps belong to an abandoned list.
        ResourceManager.Instance.RunAsyncTask(Steps.OnePerFrame([AddNext, AddNext, AddNext], () => sWidgetList.Value != widgets));

        void AddNext()
        {
            // The count before the addition names the symbol, so the three steps load mcCutin50,
            // mcCutin51 and mcCutin52, and a widget's place in the list equals the index that
            // GetIndex returns.
            widgets.Add(new LinkCutinWidget(GenerateLinkCutinPath(widgets.Count)) { MouseChildrenEnabled = false });
            Layer.AddChild(widgets[^1]);
        }
    }

    public static void Release()
    {
        sWidgetList.Value?.ForEach(Discard);
        sWidgetList.Value = null;
    }

    /// <summary>
    /// Synchro is asked first and wins even if the tandem flag is set too; an id with neither
    /// counts as over drive.
    /// </summary>
    public static int GetIndex(DriveEffectCutinId id) =>
        id.IsSynchroDrive ? SynchroDrive
        : (id.mId & DriveEffectCutinId.TandemDriveFlag) != 0 ? TandemDrive
        : OverDrive;

    public static void PlayLinkCutin(DriveEffectCutinId id, List<BattleCharacter> dolls, List<int> burstPoints)
    {
        int index = GetIndex(id);
        // Nothing is played before Initialize, after Release, or while the widget of this index is
        // still waiting for its frame.
        if (sWidgetList.Value?.ElementAtOrDefault(index) is not { } widget)
            return;
        widget.SetAnimationParameter(dolls.ConvertAll(doll => doll.GameObjectPrototypeId), burstPoints, index);
        widget.PlayAnimation(0, FrameImage.LastFrame);
    }

    public static void PlayDriveCutin(EDriveType type, bool isCritical)
    {
        // Tributes, impacts and smashes count below zero and have no cut-in.
        if (type > EDriveType.Normal)
            PlayAnimationWidget(GenerateDriveCutinPath((int)type));
        if (isCritical)
            PlayAnimationWidget(BattleGui.EffectSymbol("mcCriticalCutin"));
    }

    public static void PlayOverDriveCutin() => PlayAnimationWidget(BattleGui.EffectSymbol("mcOverDriveCutin"));

    private static string GenerateDriveCutinPath(int id) => BattleGui.EffectSymbol($"mcDriveCutin{id:D1}");

    private static string GenerateLinkCutinPath(int id) => BattleGui.EffectSymbol($"mcCutin5{id:X1}");

    /// <summary>
    /// The widget is held by no field: its own finished callback discards it, so several may run at
    /// once.
    /// </summary>
    private static void PlayAnimationWidget(string path)
    {
        var widget = new AnimationWidget(path) { MouseChildrenEnabled = false, OnAnimationFinishedCallback = Discard };
        Layer.AddChild(widget);
        widget.PlayAnimation(0, FrameImage.LastFrame);
    }

    private static void Discard(Widget widget)
    {
        widget.RemoveFromParent();
        widget.DestroySelf();
    }

    /// <summary>The portraits of one kind of link, each with its burst points.</summary>
    public sealed class LinkCutinWidget : AnimationWidget
    {
        /// <summary>The first row of the portraits' layers for each kind of link.</summary>
        private static readonly int[] sIndexRate = [0, 1, 3];

        private readonly List<FrameImage> mIconPositionList;
        private readonly List<TextField> mBurstPointList;

        public LinkCutinWidget(string path)
            : base(path)
        {
            mIconPositionList = LoadWidgetListByName<FrameImage>("mcImagef_Position0");
            mBurstPointList = LoadWidgetListByName<FrameImage>("mcBG0")
                .ConvertAll(gain => gain.Bind<TextField>("mcBGCount/tctBGCount"));
            // The end only hides and empties the widget, since the list keeps it for the next
            // play.
            OnAnimationFinishedCallback += _ => CleanupWidget();
            IsVisible = false;
        }

        public void SetAnimationParameter(List<int> dollIds, List<int> burstPoints, int linkIndex)
        {
            // Clears first, because a shorter list of dolls or points would leave the last play's
            // content in the remaining places.
            CleanupWidget();
            IsVisible = true;
            // The row is the link's first row plus the doll's position: for a tandem link (index
            // 1) two dolls get rows 1 and 2, for a synchro link (index 2) the first gets row 3.
            foreach (var (i, place) in mIconPositionList.Take(dollIds.Count).Index())
                place.ShowPicture(show => LoadPortrait(dollIds[i], sIndexRate[linkIndex] + i, show));
            foreach (var (i, text) in mBurstPointList.Take(burstPoints.Count).Index())
                text.Text = $"+{burstPoints[i]}";
        }

        // The place releases the sprite with its texture, also one that comes too late.
        private static void LoadPortrait(int dollId, int row, Action<Sprite?> show)
        {
            var resources = ResourceManager.Instance;
            // Read before the request, because the texture may arrive when another category is
            // current; the sprite is then made under the one noted here.
            int category = resources.GetResourceCategory();
            resources.CreateLinkCutinTextureAsync(dollId, row, Show);

            void Show(Texture texture)
            {
                var whole = new Area(0, 0, texture.Width, texture.Height);
                using (resources.InCategory(category))
                    show(resources.CreateSprite(texture, whole, Vector2.One, isCreateTexture: false));
            }
        }

        private void CleanupWidget()
        {
            IsVisible = false;
            mIconPositionList.ForEach(place => place.ClearPicture());
            mBurstPointList.ForEach(text => text.Text = "");
        }
    }
}
