/*
 * Checks how particle effects and trails live over time by stepping a game and reading their
 * counts and states. Effect builds a common particle effect, which a test adjusts before the first
 * step. The numbers of steps are chosen to fall between two events, such as the end of emission
 * and the death of the last particle.
 */
namespace Vantrel.Tests.Runtime;

public class EffectTests
{
    private static Particles Effect(string name, SceneObject? parent = null)
    {
        // Both ends of the ranges are equal, so chance plays no part: five particles start at 0
        // and live for one second, outlasting the half second of emission.
        var effect = new Particles
        {
            Duration = 0.5f,
            Life = new Vector2(1, 1),
            Speed = new Vector2(2, 2),
            Bursts = [new Vector2(0, 5)],
        };
        new SceneObject(name, parent).Add(effect);
        return effect;
    }

    [Fact]
    public void AnEffectIsOverWhenItsLastParticleIsGone()
    {
        using var game = new TestGame();
        var effect = Effect("hit");
        var below = Effect("spark", effect.Object);
        below.Duration = 1;
        // The child bursts at 0.5 and its particles live until 1.5, so it keeps IsAnyAlive true
        // after the parent has stopped at 1.
        below.Bursts = [new Vector2(0.5f, 5)];
        game.Step(2);
        Assert.Equal((5, true, true), (effect.Count, effect.IsPlaying, effect.IsAnyAlive));
        game.Step(20);
        Assert.Equal((5, false, false), (effect.Count, effect.IsPlaying, effect.IsStopped));
        game.Step(20);
        Assert.True(effect.IsStopped && effect.IsAnyAlive);
        game.Step(30);
        Assert.False(effect.IsAnyAlive);
        // Playing the parent starts the child too.
        effect.Play();
        Assert.True(below.IsPlaying);
    }

    [Fact]
    public void ALoopingEffectFlowsEvenlyUntilItIsStopped()
    {
        using var game = new TestGame();
        var effect = Effect("rain");
        effect.Loops = true;
        effect.Bursts = [];
        effect.Rate = 60;
        game.Step(46);
        // 60 a second with a life of one second keeps about 60 alive, across the ends of the
        // half-second rounds.
        Assert.InRange(effect.Count, 57, 61);
        effect.Stop();
        game.Step(31);
        Assert.True(effect.IsStopped);
    }

    [Fact]
    public void ALoopingEffectBeginsEachRoundWithItsBurst()
    {
        using var game = new TestGame();
        var effect = Effect("sparks");
        effect.Loops = true;
        game.Step(14);
        Assert.Equal(5, effect.Count);
        game.Step(6);
        // The second round has begun while the first five particles still live, hence 5 + 5.
        Assert.Equal(10, effect.Count);
    }

    [Fact]
    public void ParticlesFlyOnInTheWorldOrWithTheirObject()
    {
        using var game = new TestGame();
        var free = Effect("free");
        var bound = Effect("bound");
        bound.IsLocal = true;
        game.Step(2);
        var position = new Vector3(100, 0, 0);
        free.Transform.Position = position;
        bound.Transform.Position = position;
        game.Step();
        // The free particles stay near the origin where they were born; the bound ones move along
        // to 100.
        Assert.True(free.PlaceOf(0).X < 10 && bound.PlaceOf(0).X > 90);
        App.Clock.TimeScale = 0;
        var place = free.PlaceOf(0);
        // At a time scale of 0 steps move nothing.
        game.Step(5);
        Assert.Equal(place, free.PlaceOf(0));
    }

    [Fact]
    public void ATrailFollowsAndFades()
    {
        using var game = new TestGame();
        var trail = new SceneObject("blade").Add<Trail>();
        trail.Time = 0.2f;
        for (int i = 0; i < 10; i++)
        {
            trail.Transform.Position = new Vector3(i, 0, 0);
            game.Step();
        }
        // The object moves one unit per step and points older than 0.2 seconds drop out, so count
        // and length stay alike.
        Assert.InRange(trail.Count, 5, 8);
        Assert.InRange(trail.Bounds.Size.X, 5, 7);
        trail.Clear();
        Assert.Equal(0, trail.Count);
    }
}
