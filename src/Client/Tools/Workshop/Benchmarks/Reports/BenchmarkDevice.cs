namespace Ostrevan.Client;

/// <summary>Under which name this computer's measurements are kept.</summary>
public static class BenchmarkDevice
{
    static readonly char[] forbidden = [.. Path.GetInvalidFileNameChars(), .. Path.GetInvalidPathChars()];

    public static string Title => NameOf(
        string.IsNullOrWhiteSpace(GameServices.Device.Model) ? Environment.MachineName : GameServices.Device.Model);

    internal static string NameOf(string model) => string.Concat(
        model.Trim().Replace(' ', '_').Replace(',', ';').Select(letter => forbidden.Contains(letter) ? '_' : letter));
}
