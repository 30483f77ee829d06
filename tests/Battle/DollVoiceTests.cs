/*
 * Checks which cues a doll's voice plays and which audio variables it sets, using a speaker with a
 * made-up sheet of one cue, number 4, also called "hello". The speaker is added to the first doll
 * of a running battle, whose friendship and awakening are set before the battle is built.
 */
using System.Text;
using Vantrel.Battle;
using Vantrel.Runtime.Audio;

namespace Vantrel.Tests.Battle;

public class DollVoiceTests
{
    /// <summary>Has one line to say.</summary>
    private sealed class Speaker : BattleCharacterVoiceComponent
    {
        protected override CuePlayer CreateCriPlayer(out CueSheet? sheet)
        {
            byte[] cues = Encoding.UTF8.GetBytes("4 hello BattleVoice");
            byte[] sounds = Encoding.UTF8.GetBytes("sound hello\nbell | c5 |");
            sheet = App.Audio.AddSheet("voice", inBackground: false, new CueFiles(() => cues, () => sounds));
            return App.Audio.CreatePlayer(1);
        }
    }

    [Fact]
    public void ADollSoundsAsItFeels()
    {
        using var battle = new BattleGame(changes: setUp =>
        {
            var doll = setUp._PlayerData[0]._DollData[0];
            doll.FriendShipLevel = 5;
            doll.FinalAwakened = 1;
        });
        var voice = battle.Dolls[0].gameObject!.Add<Speaker>();
        voice.CharacterId = battle.Manager.LocalPlayerId.Id;
        // Id 0 means that nothing sounds: the cue can't be played until the battle has made a
        // step.
        Assert.Equal(0u, voice.Play(4).Id);
        battle.Step();
        Assert.Equal(50, voice.CriPlayer!.Priority);
        // The hit points lie on both sides of a limit: 480 still gives 0.7, and 479 drops to 0.2.
        // DollStatus stays at 0.8 throughout, as it doesn't follow the hit points.
        foreach (var (hp, condition) in new[] { (480, 0.7f), (479, 0.2f), (0, 0) })
        {
            battle.Dolls[0].GetComponent<DamageableComponent>().Hp = hp;
            Assert.NotEqual(0u, voice.Play("hello").Id);
            Assert.Equal((condition, 0.8f), (App.Audio.Variables["HpPercentage"], App.Audio.Variables["DollStatus"]));
        }
        // The sheet has no cue 5.
        Assert.Equal(0u, voice.Play(5).Id);
    }
}
