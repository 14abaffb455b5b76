namespace Ostrevan;

/// <summary>What the rules ask of the program around them. The host sets these once at start-up;
/// each default is a silent stand-in, so that rules run alone on a server or in a test.</summary>
public static class GameServices
{
    public static ITexts Texts { get; set; } = new KeyTexts();
    public static IPlatform Platform { get; set; } = new PlainPlatform();
    public static ITextAssets? TextAssets { get; set; }
}
