using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Serialization;
using GameEngine.SharedData;
using Vantrel.Records;

namespace Vantrel.Battle.Quest;

/// <summary>
/// What a quest battle keeps so that it can be resumed at the start of its last turn, and reported once it is won.
/// </summary>
public partial class BattleSaveData
{
    private static readonly JsonSerializerOptions sForm = new() { IncludeFields = true };

    public PlayerData _PlayerData = new();

    // A place for each that a side can have; the places beyond those present stay empty.
    public DollData?[] _DollDataList = new DollData?[ConstBattleConfig.DollMaxCount];
    public EnemyData?[] _EnemyDataList = new EnemyData?[ConstBattleConfig.EnemyMaxCount];
    public SystemData _SystemData = new();
    public ResultData _ResultData = new();

    /// <summary>False until the first turn has begun.</summary>
    public bool IsEnable;

    public enum EEnemyStatus
    {
        Alive,
        Dead,
        Escaped,
    }

    /// <summary>Writes and reads a small one, since the very first would hold up its turn.</summary>
    public static void Rehearse()
    {
        StatusBase[] status = [new() { EffectValueList = [0], ExtraDataList = [0] }];
        SingleResultData[] enemies = [new()];
        var snapshot = new BattleSaveData
        {
            _DollDataList = [new() { StatusList = status, SkillTurn = [0] }],
            _EnemyDataList = [new() { StatusList = status, SkillRate = [0] }],
            _SystemData = new() { MissionData = [new() { DataList = [0] }] },
            _ResultData = new() { WaveResultData = [new() { StaticEnemyResult = enemies, ExtraEnemyResult = enemies }] },
        };
        JsonSerializer.Deserialize<BattleSaveData>(JsonSerializer.SerializeToUtf8Bytes(snapshot, sForm), sForm);
    }

    /// <summary>The stored snapshot; none when there is none, or it is damaged.</summary>
    public static BattleSaveData? LoadSaveData()
    {
        ReadOnlySpan<byte> stored = QuestSaves.Read(SharedDataKey.QuestDynamicData);
        if (stored.Length < SHA256.HashSizeInBytes)
            return null;
        var text = stored[SHA256.HashSizeInBytes..];
        if (!stored.StartsWith(SHA256.HashData(text)))
            return null;
        try
        {
            return JsonSerializer.Deserialize<BattleSaveData>(text, sForm);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public void ClearDollList() => _DollDataList = new DollData?[ConstBattleConfig.DollMaxCount];

    public void ClearEnemyList() => _EnemyDataList = new EnemyData?[ConstBattleConfig.EnemyMaxCount];

    // A changed digit would still read well, so the text follows its checksum.
    public void Save()
    {
        byte[] text = JsonSerializer.SerializeToUtf8Bytes(this, sForm);
        QuestSaves.Store.Set<byte[]>(SharedDataKey.QuestDynamicData, [.. SHA256.HashData(text), .. text]);
        QuestSaves.Store.Flush();
    }

    /// <summary>The state of the player's own skill.</summary>
    public class PlayerData
    {
        public int UsageCount;
        public float SkillGauge;
    }

    /// <summary>The battle's counters and missions.</summary>
    public class SystemData
    {
        public int SaveDataVersion = 1;
        public int StroyId;
        public int ChestCount;
        public int WaveCount;
        public int TurnCount;
        public int ContinueCount;
        public MissionData[] MissionData = [];
    }

    /// <summary>One mission: its parameters, then what it has counted.</summary>
    public class MissionData
    {
        public int MissionCode;

        [JsonConverter(typeof(ValueListConverter))]
        public object?[] DataList = [];
        public bool MissionResult;

        /// <summary>The first of its parameters, for a mission that has one.</summary>
        [JsonIgnore]
        public int Parameter =>
            DataList is [int first, ..] ? first : throw new InvalidDataException($"Mission {MissionCode} has no parameter.");
    }

    /// <summary>One status effect.</summary>
    public class StatusBase
    {
        public int Id;
        public int Type;
        public int UpdateMode;

        /// <summary>The turns that the effect was made for.</summary>
        public float Time;

        /// <summary>The turns that are left of them.</summary>
        public float LimiteTime;

        public float[] EffectValueList = [];

        /// <summary>How far an enemy's special action has come; none for other effects.</summary>
        [JsonConverter(typeof(ValueListConverter))]
        public object?[]? ExtraDataList;

        /// <summary>An ailment may heal by itself from now on.</summary>
        public bool IsPastFirstTurn;

        public StatusEffectBase? CreateStatusEffect()
        {
            var effect = ArtEffectInfo.CreateStatusEffect((EArtEffectId)Id, EffectValueList, (EEnableType)Type, Time);
            (effect as StatusEffectBadBase)?.IsPastFirstTurn = IsPastFirstTurn;
            return effect;
        }
    }

    /// <summary>How the waves have ended; none for those that have not.</summary>
    public class ResultData
    {
        public WaveResult?[] WaveResultData = [];
    }

    /// <summary>The enemies of one wave, in the order of its set-up.</summary>
    public class WaveResult
    {
        public SingleResultData[] StaticEnemyResult = [];
        public SingleResultData[] ExtraEnemyResult = [];
    }

    /// <summary>What has become of one enemy.</summary>
    public class SingleResultData
    {
        public int _CharacterId;
        public int ProtoTypeId;
        public EEnemyStatus _Status;
    }
}
