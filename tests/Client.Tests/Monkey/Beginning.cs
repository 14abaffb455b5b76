namespace Ostrevan.Client.Tests.Monkey;

/// <summary>Whose game the monkey has got hold of.</summary>
public enum Beginning
{
    /// <summary>The prologue is still to come.</summary>
    Prologue,
    FirstHero,
    /// <summary>One battle before the end of a chapter.</summary>
    MidStory,
    Rich,
    /// <summary>A full purse and thousands of things, ready for their next rarity.</summary>
    Collector,
}
