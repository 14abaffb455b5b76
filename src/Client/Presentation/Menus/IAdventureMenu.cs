namespace Ostrevan.Client;

/// <summary>Leads through an adventure, whose battles cost its energy.</summary>
public interface IAdventureMenu
{
    /// <summary>None before the adventure has begun.</summary>
    AdventureProgressResource? AdventureProgress { get; }

    /// <summary>Owns the adventure's currencies.</summary>
    IResourceCurrencyParent CurrencyParent { get; }
}
