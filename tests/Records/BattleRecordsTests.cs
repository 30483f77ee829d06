/*
 * Checks battle records and the small packed values that go with them. Enemy data is written, read
 * through a view, turned back into a writer and written again, and the bytes must match. The
 * identifier and drive tests call the value types directly and compare numbers and texts worked
 * out by hand.
 */
using Vantrel.Records;

namespace Vantrel.Tests.Records;

public class BattleRecordsTests
{
    [Fact]
    public void AnEnemysMasterDataAndVoicesAreCopiedWhole()
    {
        var skills = new List<Enemy_SkillGenerator>
        {
            new()
            {
                // The skills set different fields and leave others at their defaults, so the copy
                // has to keep both.
                Id = 1,
                CutsceneId = 4,
                TriggerTurn = 0.5f,
            },
            new() { Id = 2, TriggerStart = 1 },
        };
        byte[] master = SampleRecords.Bytes(
            new EnemyMasterDataGenerator
            {
                Id = 401101,
                DangerousId = "d",
                Name = "名",
                _SkillList = skills,
                Sex = -1,
            }
        );
        Assert.Equal(master, SampleRecords.Bytes(new EnemyMasterData(master, 0).CreateGenerator()));

        EnemyVoiceBase normal = new NormalEnemyVoiceComponent([5, 1], 0);
        EnemyVoiceBase user = new VantrelUserEnemyVoiceComponent([5, 1, 7, 2], 0);
        Assert.Equal([5, 1], SampleRecords.Bytes(normal.CreateGenerator()));
        Assert.Equal([5, 1, 7, 2], SampleRecords.Bytes(user.CreateGenerator()));
        // Seen as the base type, the same bytes have no writer of their own, so asking for one
        // throws.
        Assert.Throws<NotImplementedException>(() => user.As<EnemyVoiceBase>().CreateGenerator());
    }

    /// <summary>
    /// From the top bit down: one bit of team, three of type, four of main and eight of sub. In the
    /// third row 17 is cut to 1, so type 3, main 1 and sub 200 give 0x3000 + 0x100 + 0xC8 = 0x31C8.
    /// The text has team, type, main in two digits and sub in at least two.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 5, 0, 0x8205, "100205")]
    [InlineData(2, 0, 256, 0, 0x0000, "000000")]
    [InlineData(0, 17, 200, 3, 0x31C8, "0301200")]
    [InlineData(-1, -1, -1, -1, 0xFFFF, "1715255")]
    public void ACharacterIdPacksSideKindMemberAndNumber(int team, int main, int sub, int type, int bits, string text)
    {
        var id = new CharacterId(team, main, sub, (CharacterId.ECharacterType)type);

        Assert.Equal((CharacterId)bits, id);
        // The number is signed, so 0x8205 reads as -32251.
        Assert.Equal((short)bits, (int)id);
        Assert.Equal(text, id.ToString());
        Assert.Equal((team & 1, main & 15, sub & 255, type & 7), (id.TeamId, id.MainId, id.SubId, (int)id.CharacterType));
    }

    [Fact]
    public void AFormationIdCanChangeItsRow()
    {
        var id = new FormationId(FormationId.Backward, 5);
        // The row is the top bit of a signed byte: 0x80 + 5 is 133, which reads as -123.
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
    public void DriveSlotsAreSharedOutByWeight(int dolls, int enemies, string expected)
    {
        // Trying all draws from 0 to 99 makes each count a percentage. The expected text also
        // fixes the order in which the slots first turn up as the draw rises.
        var patterns = Enumerable.Range(0, 100).CountBy(draw => DrivePattern.GetDrivePattern(dolls, enemies, draw));

        Assert.Equal(expected, string.Join(" ", patterns.Select(pattern => $"{pattern.Key}:{pattern.Value}")));
    }
}
