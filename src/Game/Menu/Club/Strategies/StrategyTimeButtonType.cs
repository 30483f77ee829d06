namespace Menu;

/// <summary>What the button of a minute shows, by its frames.</summary>
public enum StrategyTimeButtonType
{
    Pressable,
    Selecting,

    /// <summary>Another strategy has this minute.</summary>
    Selected,
}
