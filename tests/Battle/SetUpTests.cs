using Vantrel.Battle;

namespace Vantrel.Tests.Battle;

public class SetUpTests
{
    [Fact]
    public void TheSampleFightIsSetUpFromItsRecord()
    {
        using var battle = new BattleGame();
        Assert.Equal(["アカネ", "アオイ", "ミドリ", "コハク", "スミレ"], battle.Dolls.Select(doll => doll.Name));
        Assert.Equal(3, battle.Enemies.Count);
        Assert.Equal(5, battle.Manager.LocalPlayer!.SlaveList.Count);
        var red = battle.Dolls[0];
        Assert.Equal((2400, 380, 820), (red.GetComponent<DamageableComponent>().Hp, red.GetComponent<DamageableComponent>().DefPoint, red.GetComponent<AttackableComponent>().AtkPoint));
    }
}
