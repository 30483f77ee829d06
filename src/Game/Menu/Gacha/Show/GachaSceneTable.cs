using Vantrel.Cutscene;
using static Menu.GachaShowObjects;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Menu;

/// <summary>Who plays what in each scene of the show.</summary>
internal static class GachaSceneTable
{
    /// <summary>As an actor, the doll that was drawn.</summary>
    public const string DrawnDoll = "doll";

    /// <summary>The name that a scene's scripts begin with, and its roles but for the controller and the camera.</summary>
    public static (string Scripts, GachaRole[] Roles) Of(GachaScene scene, GachaPrize prize, int effectCode)
    {
        var backdrop = Defender(variant: Math.Clamp(prize.Grade - 2, 0, 2));
        GachaRole[] star = [new(Type_Weapon, "weapon", Stone)];
        GachaRole[] staging =
        [
            Attacker(Presenter),
            Defender(Stage),
            new(Type_CameraMan, "Cameraman", CameraRig),
            Owner(variant: effectCode),
        ];
        return scene switch
        {
            GachaScene.Staging1 => ("Gacha_1000", staging),
            GachaScene.Staging2 => ("Gacha_1001", staging),
            GachaScene.Branch => ("GachaResult_1000", [Defender(), Slave(prize.Doll != null ? Star : Reel)]),
            GachaScene.DollIntro => ("GachaResult_1001", [Defender(), Slave(Serif), Attacker(DrawnDoll), Owner(Card)]),
            GachaScene.DollReveal => (
                "GachaResult_1002",
                [backdrop, Attacker(DrawnDoll), Owner(Card), .. prize.IsOverlapping ? star : []]
            ),
            GachaScene.ShortReveal => ("GachaResultSkip_1002", [backdrop, Attacker(DrawnDoll), Owner(Card), .. star]),
            GachaScene.FilmIntro => ("GachaResult_1003", [Defender(), Owner(Film)]),
            _ => ("GachaResult_1004", [backdrop, Owner(Film)]),
        };
    }

    private static GachaRole Attacker(string actor) => new(Type_Attacker, "Attacker", actor);

    private static GachaRole Owner(string? actor = null, int variant = 0) =>
        new(Type_AttackerOwner, "AttackerOwner", actor, variant);

    private static GachaRole Defender(string? actor = null, int variant = 0) => new(Type_Defender, "Defender", actor, variant);

    private static GachaRole Slave(string actor) => new(Type_DefenderSlave, "DefenderSlave", actor);
}

/// <summary>A script of a scene, and the object on which it acts.</summary>
internal sealed record GachaRole(CutSceneScriptId Id, string Name, string? Actor = null, int Variant = 0);
