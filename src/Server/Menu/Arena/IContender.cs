namespace Vantrel.Server.Menu;

/// <summary>A club as the league sees it.</summary>
internal interface IContender
{
    int Id { get; }
    string Name { get; }
    int Emblem { get; }
    int Rank { get; set; }
    Standing Standing { get; set; }
}
