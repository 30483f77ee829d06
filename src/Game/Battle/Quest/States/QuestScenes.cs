/*
 * Builds the cut scenes of a quest battle by pairing script names with the characters who play
 * them. The public methods choose the script; WithPlayer, WithParty and WithEnemies then fill the
 * roles. A role is a cast type combined with a slot number, so two characters of one type need
 * different slots. The scenes are returned unplayed, and the caller starts them with Play.
 */
using Vantrel.Battle.ActionCommand;
using static Vantrel.Cutscene.CutSceneScriptId;

namespace Vantrel.Battle.Quest;

/// <summary>Casts the cut scenes around the waves of a quest battle.</summary>
internal static class QuestScenes
{
    public const int WaveClearId = 1004;

    private const int GameOverId = 1001;
    /// <summary>
    /// Script index for the enemies who appear around a special one, apart from the plain index of
    /// a wave without one.
    /// </summary>
    private const int RetinueIndex = 10;
    private const int ResultCallback = 10;

    public static BattleScene BattleStart(BattleCharacter player) => WithParty(new("BattleStart", ScriptName.Dolls), player);

    public static BattleScene WaveClear(BattleCharacter player) => WithParty(new("WaveClear", WaveClearId), player);

    /// <param name="special">The enemy around whom the others appear, if there is one.</param>
    public static BattleScene WaveStart(List<BattleCharacter> enemies, BattleCharacter_Enemy? special)
    {
        var plain = new ScriptName("WaveStart", ScriptName.Enemies);
        if (special == null)
            return WithEnemies(new BattleScene(plain).CastCamera(plain), enemies, plain, 0);
        // The special enemy's own script is named by its prototype, with the script of its kind as
        // the alternative.
        var ofKind = plain with { Id = ScriptName.KindOf(special) };
        var own = (plain with { Id = special.GameObjectPrototypeId }).Or(ofKind, Type_Defender);
        // A rare enemy gets variant 1 and other special ones 0; scene and camera use it, while the
        // enemy's own script does not.
        int variant = special.EnemyType == QuestBattleManager.EEnemyType.RareEnemy ? 1 : 0;
        var scene = new BattleScene(ofKind with { Index = variant })
            .CastCamera(own with { Index = variant })
            .Cast(Type_Defender, own, special);
        // The special enemy already has slot 0, so it is left out and the others start at 1. Of
        // three enemies with one special, the other two get slots 1 and 2.
        return WithEnemies(scene, enemies.Where(enemy => enemy != special), plain with { Index = RetinueIndex }, 1);
    }

    /// <param name="onPosed">Called when the camera has found its last place.</param>
    public static BattleScene Result(BattleCharacter player, BattleCharacter doll, Action onPosed)
    {
        var script = new ScriptName("Result", ScriptName.Dolls);
        // The callback is tied to the camera's role together with the callback number, so the
        // script decides when it comes.
        return WithPlayer(script, player)
            .Cast(Type_Attacker, script, doll)
            .Calls(Type_Camera, Type_Camera | ResultCallback, onPosed);
    }

    public static BattleScene GameOver(BattleCharacter player) => WithPlayer(new("Result", GameOverId), player);

    private static BattleScene WithPlayer(ScriptName script, BattleCharacter player) =>
        new BattleScene(script).CastCamera(script).Cast(Type_AttackerOwner, script, player);

    // The fallen stay behind.
    private static BattleScene WithParty(ScriptName script, BattleCharacter player)
    {
        var scene = WithPlayer(script, player);
        // The index counts the fallen too, so a doll keeps its slot and script. If the second of
        // three has fallen, slots 0 and 2 are cast and 1 stays empty.
        foreach (var (index, doll) in player.SlaveList.Index())
            if (QuestBattleManager.IsStanding(doll))
                scene.Cast(Type_Attacker | index, script with { Index = index }, doll);
        return scene;
    }

    private static BattleScene WithEnemies(BattleScene scene, IEnumerable<BattleCharacter> enemies, ScriptName script, int first)
    {
        foreach (var (index, enemy) in enemies.Index())
            scene.Cast(Type_Defender | (first + index), script, enemy);
        return scene;
    }
}
