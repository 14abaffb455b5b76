namespace Ostrevan;

/// <summary>Where a material can be had: places, each with the link that opens it.</summary>
public class MaterialFinderData
{
    public string[] Locations;
    public string[] LocationDeepLinks;

    /// <summary>Replaces the resource type where the text of a place is looked up.</summary>
    public string? LocalizationDescriptionTag;

    /// <summary>A number here is the quest whose dungeon the text names.</summary>
    public object? Data;

    public MaterialFinderData(
        string[] locations, string[] locationDeepLinks, string? locationDescriptionTag, object? data)
    {
        Locations = locations ?? throw new ArgumentException("Locations is null!");
        LocationDeepLinks = locationDeepLinks ?? throw new ArgumentException("LocationDeepLinks is null!");
        if (locations.Length != locationDeepLinks.Length)
            throw new ArgumentException(
                $"Locations length ({locations.Length}) does not match deep links ({locationDeepLinks.Length})!");
        LocalizationDescriptionTag = locationDescriptionTag;
        Data = data;
    }
}
