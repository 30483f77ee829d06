/*
 * Builds the names of cut scene scripts and pictures and asks ResourceManager for them before a
 * battle uses them. PreloadCutSceneScript covers the names that are fixed, while Steps cuts the
 * work for a player's dolls into actions that a caller can spread over frames, and
 * LoadBattleResourceAsync runs the same actions in one go. Script requests go through Preload,
 * which expands roles into runs of indices, and NameOf, which must spell a name just as
 * ScriptName.For does, or the request fetches something that no scene asks for. The class keeps no
 * state of its own.
 */
using Vantrel.Assets;
using Vantrel.Records;

namespace Vantrel.Battle.Common;

/// <summary>
/// Asks ahead for what the actions of a battle need. Nobody waits for it: what is late is loaded when it is used.
/// </summary>
public static class PreloadUtility
{
    public const string SkillCutinImagePath = "Character/Image/Com_{0:D4}_Image_e";
    public const string DriveCutinImagePath = "Character/Image/Com_{0:D4}_Image_f";
    public const string BurstCutinPath = "Effects/ef_cutin_Integration_";
    public const int MaxWeaponCount = 2;

    // Pictures are painted beside the game, and would otherwise pile up while the battle begins.
    private const int FramesToPaint = 8;

    /// <summary>
    /// The id is padded to four digits and the index to two, so 7, "Camera" and 1 give
    /// Quest/QuestSkill_0007_Camera_01.
    /// </summary>
    public static string GenerateSkillScriptName(int scriptId, string actorType, int index) =>
        NameOf($"Skill_{scriptId:D4}", actorType, index);

    /// <summary>The scripts that do not depend on who fights.</summary>
    public static void PreloadCutSceneScript()
    {
        Preload("ArtEffect_0000", "AttackerOwner", "Controller");
        Preload("ArtEffect_1000", "AttackerOwner", ("Camera", 2));
        Preload("ArtEffect_2000", "AttackerOwner");
        foreach (string family in (string[])["NormalAttack", "NormalAttackShort1", "NormalAttackShort2"])
        {
            Preload($"{family}_0000", "Controller");
            Preload($"{family}_1000", ("AttackerOwner", 2), ("Camera", 3));
        }
        // Asks for nine scenes, NormalAttack_0111 to NormalAttack_0133, where the third digit
        // counts attacks and the fourth counts hits. Each gets Attacker_01 and Defender_00.
        for (int attacks = 1; attacks <= 3; attacks++)
        for (int hits = 1; hits <= 3; hits++)
            Preload($"NormalAttack_01{attacks}{hits}", new Scripts("Attacker", 1, First: 1), "Defender");
        // Adds Defender_01 for one attack with one hit, beside the Defender_00 from the loop.
        Preload("NormalAttack_0111", new Scripts("Defender", 1, First: 1));
        Preload("NormalAttackReturn_0000", "Controller", ("Camera", 2), "Defender", "Attacker");
        Preload("FirstDriveSelect_0000", "Controller");
        Preload("FirstDriveSelect_1000", "AttackerOwner", "Attacker", "Defender", "Camera");
        Preload("SynchroAttack_0000", "Controller");
        // The attacker needs two runs because the indices have a gap: 00 to 02, then 10 to 12.
        Preload(
            "SynchroAttack_1000",
            ("Attacker", 3),
            new Scripts("Attacker", 3, First: 10),
            "AttackerOwner",
            "Camera",
            ("Defender", 4)
        );
        // BurstStage gives target i the defender script of index i, so these cover six targets, 00
        // to 05. It prefers camera 01 when there are no targets, hence two cameras.
        Preload("BurstPlayer_1000", "Controller", "Cameraman", ("Camera", 2), "Attacker", ("Defender", 6));
        Preload("ConditionalArtEffect_0000", "Controller");
        Preload("ConditionalArtEffect_1000", "AttackerOwner", "Camera");
        Preload("ConditionalArtEffect_2000", "AttackerOwner", "Camera");
    }

    /// <summary>The pictures and scripts of a player's dolls.</summary>
    public static void LoadBattleResourceAsync(StaticBattleCharacter_PlayerData playerData, int maxEnemyCount)
    {
        // The empty steps run too but do nothing, so all requests go out within this call.
        foreach (var step in Steps(playerData, maxEnemyCount))
            step();
    }

    /// <summary>The same in steps, one for each frame that is seen.</summary>
    public static IEnumerable<Action> Steps(StaticBattleCharacter_PlayerData playerData, int maxEnemyCount)
    {
        // The list of dolls is read here, but the loading waits inside the actions until somebody
        // runs them. Five dolls give 5 × 8 painting steps, 8 for the links, 5 for the drives and 1
        // for the skills, 54 in all.
        var dolls = Enumerable.Range(0, playerData._DollDataListCount).Select(playerData.Get_DollData).ToList();
        return
        [
            .. dolls.SelectMany(doll => Painting(() => PreloadDoll(doll.DollId, maxEnemyCount))),
            .. Painting(PreloadLinks),
            .. dolls.Select(doll => (Action)(() => PreloadDrives(doll))),
            PreloadSkills,
        ];
    }

    /// <summary>Dolls need nothing beyond what is asked for with their player's resources.</summary>
    public static void PreloadCutSceneScriptForDoll(StaticBattleCharacter_PlayerData playerData, int maxEnemyCount) { }

    /// <summary>
    /// The step comes first and 7 empty ones follow, so at one step a frame the next painting
    /// begins 8 frames later.
    /// </summary>
    private static IEnumerable<Action> Painting(Action step) => Enumerable.Repeat(() => { }, FramesToPaint - 1).Prepend(step);

    private static void PreloadDoll(int id, int maxEnemyCount)
    {
        ResourceManager.Instance.TryPreloadObjectAsync<Texture>(string.Format(SkillCutinImagePath, id), 0);
        PreloadPictures(ResourceManager.Instance, id);
        // One defender script for each possible enemy: a count of 3 asks for 00 to 02, and 0 asks
        // for none.
        Preload(
            $"Burst_{id:D4}",
            ("Controller", 2),
            "Attacker",
            "Camera",
            "Cameraman",
            ("Defender", maxEnemyCount),
            ("Weapon", MaxWeaponCount)
        );
        Preload($"SPReaction_{id:D4}", "Controller", ("Defender", 2));
        foreach (string length in (string[])["", "Short1", "Short2"])
            Preload($"NormalAttack{length}_{id}", "Attacker");
    }

    private static void PreloadLinks()
    {
        foreach (string layer in LinkCutinFactory.LayerPaths())
            ResourceManager.Instance.LoadSimpleObjectAsync<Sprite>(layer, null);
        Preload("OverDrive_1000", ("Attacker", 2), ("AttackerOwner", 2), "Camera", "Controller", ("Defender", 3));
    }

    private static void PreloadDrives(StaticBattleCharacter_DollData doll)
    {
        Preload($"OverDrive_{doll.DollId:D4}", "Camera", "Attacker");
        // These names must match what ScriptName.OfWeapon tries first, with the weapon type in two
        // digits: type 4 gives Skill_1000_04.
        foreach (string scene in (string[])["OverDrive", "Skill", "SkillShort"])
            Preload($"{scene}_1000_{doll._MasterData.WeaponType:D2}", "Camera", "Attacker");
    }

    private static void PreloadSkills()
    {
        Preload("Skill_0000", "Controller");
        // The names without a weapon type are what OfWeapon falls back to when a type has no
        // script of its own.
        Preload("Skill_1000", "Camera", "Attacker", "AttackerOwner");
        Preload("SkillShort_1000", "AttackerOwner");
        ResourceManager.Instance.TryPreloadArtEffectIcon_Apply((int)EArtEffectDisplayId.None);
        ResourceManager.Instance.TryPreloadArtEffectIcon(0);
    }

    // The battle's category holds them to its end, or each cut-in would paint them anew.
    private static void PreloadPictures(ResourceManager resources, int dollId)
    {
        resources.LoadSimpleObjectAsync<Sprite>(AssetKind.Tribute.Of(dollId), null);
        resources.LoadSimpleObjectAsync<Sprite>(AssetKind.DriveIcon.Of(dollId), null);
        resources.LoadSimpleObjectAsync<Sprite>(string.Format(DriveCutinImagePath, dollId), null);
        resources.LoadSimpleObjectAsync<Sprite>(AssetKind.DollBurstName.Of(dollId), null);
        resources.LoadSimpleObjectAsync<Texture>(AssetKind.DollSkillLabel.Of(dollId), null);
        resources.LoadSimpleObjectAsync<Texture>(AssetKind.DollCharacter.Of(dollId), null);
    }

    private static string NameOf(string scene, string role, int index) => $"Quest/Quest{scene}_{role}_{index:D2}";

    /// <summary>
    /// Counts from the first index of each run, so a count of 3 from 10 asks for 10, 11 and 12.
    /// </summary>
    private static void Preload(string scene, params ReadOnlySpan<Scripts> roles)
    {
        foreach (var (role, count, first) in roles)
            for (int i = 0; i < count; i++)
                ResourceManager.Instance.TryPreloadCutSceneScriptAsync(NameOf(scene, role, first + i), 0);
    }

    /// <summary>The scripts of one role, by a run of indices.</summary>
    private readonly record struct Scripts(string Role, int Count, int First = 0)
    {
        /// <summary>
        /// Lets a bare role in a call stand for index 00 alone.
        /// </summary>
        public static implicit operator Scripts(string role) => new(role, 1);

        /// <summary>
        /// A pair starts at 00, so a run that starts elsewhere has to be written out with First.
        /// </summary>
        public static implicit operator Scripts((string Role, int Count) run) => new(run.Role, run.Count);
    }
}
