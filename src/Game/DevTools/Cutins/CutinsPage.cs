/*
 * Gives each kind of battle banner a button that plays it with fixed sample values. The drive and
 * wave buttons share the counter mShown, so a tap on one also moves the other on.
 */
using GameEngine.SharedData;
using Vantrel.Battle;
using Vantrel.Records;

namespace Vantrel.DevTools;

/// <summary>The banners of battles, also those that no battle plays.</summary>
public class CutinsPage : GalleryPage
{
    private const int Doll = 1001;
    private const int Waves = 3;

    private int mShown;

    public CutinsPage()
        : base("カットイン", "PopupGallery.swf:mcCutins")
    {
        BindButton("mcBurstBtn", () => BurstCutinEffect.Create().Play(Doll, "敵全体に大ダメージ"));
        BindButton("mcSkillBtn", () => SkillCutinEffect.Create().Play(Doll, 0, 0, "紅蓮の一閃"));
        BindButton("mcOverDriveBtn", DriveCutinEffect.PlayOverDriveCutin);
        BindButton("mcDriveBtn", ShowDrive);
        BindButton("mcWaveBtn", ShowWave);
    }

    /// <summary>
    /// Runs from 1 up to the value of Attribute and then starts over, so 0 is never shown.
    /// </summary>
    private void ShowDrive() =>
        DriveCutinEffect.PlayDriveCutin((EDriveType)(1 + mShown++ % (int)EDriveType.Attribute), isCritical: false);

    private void ShowWave()
    {
        var store = ServiceLocator.Require<SharedDataManager>().RuntimeData;
        // Both numbers are stored before the effect is created. Successive taps give waves 1, 2, 3
        // and then 1 again.
        store.Set(SharedDataKey.WaveCountEffectMax, Waves);
        store.Set(SharedDataKey.WaveCountEffectCount, 1 + mShown++ % Waves);
        ResourceManager.Instance.CreateGameObject("Effects/WaveCount");
    }
}
