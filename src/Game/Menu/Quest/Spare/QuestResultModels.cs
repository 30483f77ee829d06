namespace Menu;

/// <summary>What a quest has dropped, apart from its record.</summary>
public class QuestResultDropItemReferenceModel
{
    public int itemType { get; set; }
    public int itemId { get; set; }
    public int itemCount { get; set; }
}

/// <summary>One thing of a reward, with the title that it is shown under.</summary>
public class QuestResultRewardItemReferenceModel
{
    public string title { get; set; } = "";
    public bool viewFlag { get; set; }
    public int itemType { get; set; }
    public int itemId { get; set; }
    public int itemCount { get; set; }
}

/// <summary>A row of a reward's list, and whatever it shows.</summary>
public class QuestResultRewardReferenceModel
{
    public int itemType { get; set; }
    public object? data { get; set; }
}
