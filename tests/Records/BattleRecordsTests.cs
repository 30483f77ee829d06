using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class BattleRecordsTests
{
    private static readonly BasicDynamicDataGenerator sNothingNew = new() { _DynamicTeamData = [], _DynamicCharacterData = [], CoreAttackEndTime = [] };

    public static TheoryData<BinarizedDataGenerator, string> KnownBytes => new()
    {
        { new Downlink_Battle_CharacterKilledDataGenerator { Time = 1.5f, AttackerId = 4660, DefenderId = -1 }, "0000C03F 3412 FFFF" },
        {
            new Downlink_Battle_DynamicDataGenerator { BasicData = sNothingNew, _DynamicLocalPlayerData = [], _NetworkSequenceData = [], NetworkSequence = 2 },
            "00000000 00000000 20000000 00000000 20000000 00000000 20000000 02000000 00000000 18000000 00000000 18000000 00000000 18000000"
        },
        { new DynamicLocalPlayerDollDataGenerator { CharacterId = 3, RemainSkillRecastTurn = [2, 0, 5] }, "03000000 03000000 0C000000 020005" },
        { new DropTableGenerator { DropId = 7, _DropItem = [new() { Probability = 0.25f, TreasureType = 3 }] }, "07000000 01000000 0C000000 10000000 0000803E 03" },
        {
            new ArtParameterRawData_ActiveGenerator { ArtId = 1, Effect = [1.5f], Grow = [0.25f], GraphicEffect = 2, SoundEffect = 3, Enable = -1 },
            "01000000 01000000 1C000000 01000000 20000000 0200 0300 FF000000 0000C03F 0000803E"
        },
        {
            new StaticBattleComponentData_Skill_DollGenerator { _SkillParameter = [new() { SkillId = 9, Level = 4 }], ActiveSkillInformation = [0, 1, 2] },
            "00000000 01000000 14000000 03000000 18000000 1C000000 00010200 0900 04"
        },
        { new SingleResultDataGenerator { _CharacterId = 1, _Status = 2, _EnemyId = 5 }, "01000000 02000000 05000000" },
        { new NetworkSequenceData_CoreAttackGenerator { RemainTime = 13, _DynamicTeamData = [], AttackerTeamId = 1, RemainAttackCount = 6 }, "804A0000 00000000 10000000 01060000" },
    };

    [Theory]
    [MemberData(nameof(KnownBytes), DisableDiscoveryEnumeration = true)]
    public void Records_are_written_as_the_server_reads_them(BinarizedDataGenerator record, string bytes) =>
        Assert.Equal(bytes.Replace(" ", ""), Convert.ToHexString(SampleRecords.Bytes(record)));

    [Fact]
    public void An_enemy_s_master_data_and_voices_are_copied_whole()
    {
        var skills = new List<Enemy_SkillGenerator> { new() { Id = 1, CutsceneId = 4, TriggerTurn = 0.5f }, new() { Id = 2, TriggerStart = 1 } };
        byte[] master = SampleRecords.Bytes(new EnemyMasterDataGenerator { Id = 401101, DangerousId = "d", Name = "名", _SkillList = skills, Sex = -1 });
        Assert.Equal(master, SampleRecords.Bytes(new EnemyMasterData(master, 0).CreateGenerator()));

        EnemyVoiceBase normal = new NormalEnemyVoiceComponent([5, 1], 0);
        EnemyVoiceBase user = new VantrelUserEnemyVoiceComponent([5, 1, 7, 2], 0);
        Assert.Equal([5, 1], SampleRecords.Bytes(normal.CreateGenerator()));
        Assert.Equal([5, 1, 7, 2], SampleRecords.Bytes(user.CreateGenerator()));
        Assert.Throws<NotImplementedException>(() => user.As<EnemyVoiceBase>().CreateGenerator());
    }

    [Theory]
    [InlineData(1, 2, 5, 0, 0x8205, "100205")]
    [InlineData(2, 0, 256, 0, 0x0000, "000000")]
    [InlineData(0, 17, 200, 3, 0x31C8, "0301200")]
    [InlineData(-1, -1, -1, -1, 0xFFFF, "1715255")]
    public void A_character_id_packs_side_kind_member_and_number(int team, int main, int sub, int type, int bits, string text)
    {
        var id = new CharacterId(team, main, sub, (CharacterId.ECharacterType)type);

        Assert.Equal((CharacterId)bits, id);
        Assert.Equal((short)bits, (int)id);
        Assert.Equal(text, id.ToString());
        Assert.Equal((team & 1, main & 15, sub & 255, type & 7), (id.TeamId, id.MainId, id.SubId, (int)id.CharacterType));
    }

    [Fact]
    public void A_formation_id_can_change_its_row()
    {
        var id = new FormationId(FormationId.Backward, 5);
        Assert.Equal((-123, "105"), ((int)id, id.ToString()));

        id.ForwardOrBackward = FormationId.Forward;
        Assert.Equal((5, 5, "005"), ((int)id, id.Index, id.ToString()));
        Assert.Equal((FormationId)255, FormationId.None);
    }

    [Theory]
    [InlineData(4, 1, "0:40 1:30 2:20 3:10")]
    [InlineData(3, 4, "0:30 1:60 2:10")]
    [InlineData(3, 9, "0:30 1:60 2:10")]
    [InlineData(2, 2, "0:50 1:50")]
    [InlineData(0, 3, "0:100")]
    [InlineData(7, 0, "0:40 1:30 2:20 3:10")]
    public void Drive_slots_are_shared_out_by_weight(int dolls, int enemies, string expected)
    {
        var patterns = Enumerable.Range(0, 100).CountBy(draw => DrivePattern.GetDrivePattern(dolls, enemies, draw));

        Assert.Equal(expected, string.Join(" ", patterns.Select(pattern => $"{pattern.Key}:{pattern.Value}")));
    }
}
