namespace Ostrevan.Client;

// A label that counts down to a date.
public static partial class MecUtility
{
    /// <summary>Shows the time that is left; a label has one countdown at a time. One that is over already ends inside the call.</summary>
    /// <param name="dateOffset">How far the server's clock is ahead, in seconds.</param>
    /// <param name="localizationCode">The text around the time, which is its last argument; none for the time alone.</param>
    /// <param name="localizationCodeFormat">The key of the time itself, with {0} for its unit.</param>
    public static TaskHandle BeginUpdateCountdownLabel(Label? label, long expireDate, long dateOffset, Action? onCountdownCompleted,
        string localizationCode = "", Action<TimeSpan>? onCountdownUpdated = null, string localizationCodeFormat = "",
        params object?[]? parameters)
    {
        if (!label.Exists()) throw new ArgumentNullException(nameof(label), "[UpdateCountdownLabel] Label is null");
        var countdown = UpdateCountdownLabelAsync(label, expireDate, dateOffset, onCountdownCompleted,
            localizationCode, onCountdownUpdated, localizationCodeFormat, parameters);
        return Engine.Current.Tasks.StartSingle(CancelIfNull(countdown, label), label.Object, SingleRule.Replace);
    }

    public static IEnumerator<Wait> UpdateCountdownLabelAsync(Label label, long expireDate, long dateOffset, Action? onCountdownCompleted,
        string localizationCode = "", Action<TimeSpan>? onCountdownUpdated = null, string localizationCodeFormat = "",
        params object?[]? parameters)
    {
        object?[] allParameters = [.. parameters ?? [], null];
        var (shown, nextUpdateTime) = (TimeSpan.MinValue, 0f);
        while (label.Exists())
        {
            var remaining = TimeSpan.FromSeconds(expireDate - (dateOffset + Utc.GetDate()));
            if (remaining != shown)
            {
                var time = LocalizationUtility.GetTimeSpan(remaining, out nextUpdateTime, localizationCodeFormat);
                allParameters[^1] = time;
                if (localizationCode == "") label.Text = time;
                else label.SetLocalizedText(localizationCode, allParameters);
                shown = remaining;
            }
            onCountdownUpdated?.Invoke(remaining);
            if (remaining <= TimeSpan.Zero) break;
            // Mostly 0, which lasts to the next frame.
            if (nextUpdateTime >= 0) yield return Wait.Seconds(nextUpdateTime);
        }
        if (label.Exists()) onCountdownCompleted?.Invoke();
    }
}
