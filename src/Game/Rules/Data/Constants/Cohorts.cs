namespace Ostrevan;

/// <summary>The groups that an account can belong to.</summary>
public static class Cohorts
{
    public static readonly int Global = 1;
    public static readonly int Sony = 2;
    public static readonly int XboxPlatformQA = 50;
    public static readonly int SonyPlatformQA = 51;
    public static readonly int InternalTesting = 99;

    public static readonly int[] All = [Global, Sony, XboxPlatformQA, SonyPlatformQA, InternalTesting];

    public static readonly string[] Names =
        [nameof(Global), nameof(Sony), nameof(XboxPlatformQA), nameof(SonyPlatformQA), nameof(InternalTesting)];
}
