namespace Vantrel.Tests.Journey;

/// <summary>The whole game in one walk. It takes minutes, and so runs only as ./test journey.</summary>
public class JourneyWalks
{
    /// <summary>He needs an hour and a half. He repeats many a step until it works, which must not be for ever.</summary>
    private static readonly TimeSpan sLongestPlay = TimeSpan.FromHours(4);

    /// <summary>Decides his draws, his drops and his battles.</summary>
    public static int Seed { get; set; } = 1;

    [Fact(Explicit = true)]
    public void ANewPlayerEarnsHisWayToTheEnd()
    {
        using var player = Player.Start("new", Seed, hearsNews: true);
        var traveller = new Traveller(player);
        player.Watch.Looked += _ =>
        {
            if (player.Played > sLongestPlay)
                player.Watch.Notice("He goes round in circles.");
        };

        traveller.TakesTheTutorial();
        traveller.PlaysTheStoryTo(chapter: 10102);
        traveller.GoesShopping();
        traveller.PlaysTheStoryTo(chapter: 10204);
        traveller.LearnsAboutGuildBattles();
        traveller.HasClothesMade();
        traveller.PlaysTheStoryToItsEnd();
        traveller.CelebratesTheFestival();
        traveller.FinishesTheBeginnersMissions();
        traveller.ReadsInTheArchive();
        traveller.JoinsAClub();
        traveller.StrollsInThePark();
        traveller.FightsForHisClub();
        traveller.LooksBack();
    }
}
