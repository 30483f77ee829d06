namespace Vantrel.Tests.Journey;

/// <summary>The whole game in one walk. It takes minutes, and so runs only as ./test journey.</summary>
public class JourneyWalks
{
    /// <summary>Decides his draws, his drops and his battles.</summary>
    public static int Seed { get; set; } = 1;

    [Fact(Explicit = true)]
    public void ANewPlayerEarnsHisWayToTheEnd()
    {
        using var player = Player.Start("new", Seed, hearsNews: true);
        var traveller = new Traveller(player);

        traveller.TakesTheTutorial();
        traveller.PlaysTheStoryTo(chapter: 10102);
        traveller.GoesShopping();
        traveller.PlaysTheStoryTo(chapter: 10204);
        traveller.LearnsAboutGuildBattles();
        traveller.HasClothesMade();
        traveller.PlaysTheStoryToItsEnd();
        traveller.CelebratesTheFestival();
        traveller.ReadsInTheArchive();
        traveller.JoinsAClub();
        traveller.StrollsInThePark();
        traveller.FightsForHisClub();
        traveller.LooksBack();
    }
}
