using Vantrel.Battle;
using static Vantrel.Battle.BattleManager.EStateType;
using static Vantrel.Tests.Battle.Stagehand;

namespace Vantrel.Tests.Battle;

/// <summary>What hangs over the heads of a battle: names and hit points.</summary>
public class OverheadWalks
{
    [Fact]
    public void NamesAreAwayBehindBannersAndBackForWhoeverRises()
    {
        using var stage = new Stagehand(Proving.SampleFight, Proving.FirstFive);
        var risen = Fight.Dolls[1];
        risen.GetComponent<DamageableComponent>().Hp = 0;
        Fight.Enemies.ForEach(enemy => enemy.GetComponent<DamageableComponent>().Hp = 0);
        int frames = 0;
        stage.Film(
            "next wave",
            () =>
            {
                frames = (Fight.CurrentStateType & (PhaseBegin | BattleLoop | PhaseEnd)) == 0 ? frames + 1 : 0;
                if (frames > 1)
                    Assert.DoesNotContain(Hand.Boxes, box => Fight.Dolls.Contains(box._Character!));
                return Fight.WaveCount == 1 && IsPlayersTurn;
            }
        );
        Assert.DoesNotContain(Hand.Boxes, box => box._Character == risen);
        risen.GetComponent<DamageableComponent>().Hp = 1;
        stage.Film("rises", () => Queue.IsCommandListEmpty);
        Assert.Equal(Fight.Dolls, Fight.Dolls.Where(doll => Hand.Boxes.Any(box => box._Character == doll)));
    }
}
