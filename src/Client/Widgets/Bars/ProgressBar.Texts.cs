namespace Ostrevan.Client;

public partial class ProgressBar
{
    public Label? TextValue { get; set; }
    public Label? TextProgress { get; set; }
    public Label? TextTotal { get; set; }
    public Label? TextLoopCount { get; set; }
    public Label? TextPercentage { get; set; }
    public bool ClampProgressValueTextToMaxValue { get; set; } = true;
    /// <summary>The text around value and maximum.</summary>
    public string ProgressLocalization { get; set; } = "[N_SLASH_N]";

    public bool HasTextValueOrProgress => TextValue.Exists() || TextProgress.Exists();

    protected void RefreshText(float value, float maximum)
    {
        var shown = ClampProgressValueTextToMaxValue ? Math.Clamp(value, 0, Math.Max(maximum, 0)) : value;
        if (TextValue.Exists()) TextValue.SetLocalizedText(ProgressLocalization, Whole(shown), Whole(maximum));
        if (TextProgress.Exists()) TextProgress.Text = Whole(shown);
        if (TextTotal.Exists()) TextTotal.Text = Whole(maximum);
        if (TextPercentage.Exists()) TextPercentage.SetLocalizedText("[PERCENT_N%]", (int)MathF.Round(ShareOf(value, maximum) * 100));
    }

    static string Whole(float value) => LocalizationManager.Localize((long)MathF.Round(value));
}
