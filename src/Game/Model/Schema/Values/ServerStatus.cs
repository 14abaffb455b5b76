namespace Ostrevan;

/// <summary>A level of alarm, a link and a description for each language.</summary>
public class ServerStatus
{
    public enum Status { Ignored, Low, Normal, High, Count }

    public int Type;
    public string URL = "";
    public Dictionary<string, string> Description = [];

    public Status CurrentStatus => (Status)Type;

    public string GetDescription(string localizationCode) =>
        Description.GetValueOrDefault(localizationCode)
        ?? Description.GetValueOrDefault(LocalizationCodesUtility.LocalizationCode[0])
        ?? "Failed to get Localized Server Status description";
}
