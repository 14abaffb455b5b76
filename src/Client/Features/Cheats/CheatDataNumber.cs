using System.Globalization;

namespace Ostrevan.Client;

/// <summary>A cheat with a whole number.</summary>
/// <param name="findNumber">Tells what stands there when the row is shown.</param>
/// <param name="onChanged">Hears each number that is typed.</param>
public sealed class CheatDataNumber(
    string cheatName, Action<int>? cheatFunction, Func<int> findNumber, Action<int>? onChanged = null, string helpText = "")
    : CheatData(cheatName, null, helpText)
{
    public CheatDataNumber(string cheatName, Action<int>? cheatFunction, int defaultNumber, string helpText = "")
        : this(cheatName, cheatFunction, () => defaultNumber, helpText: helpText)
    {
    }

    public override bool IsCheatFunction => cheatFunction != null || base.IsCheatFunction;

    public override IEnumerable<SceneObject> CreateControls(Action<string> explain)
    {
        var field = CreateField(findNumber(), onChanged);
        yield return field;
        if (cheatFunction != null) yield return Run(() => cheatFunction(Parse(field.Text)));
    }

    internal static InputField CreateField(int number, Action<int>? onChanged)
    {
        var field = Kit.InputField(text: number.ToString(CultureInfo.InvariantCulture));
        field.Content = InputContent.Number;
        field.ValueChanged = typed => onChanged?.Invoke(Parse(typed));
        field.Object.Sized(width: 200);
        return field;
    }

    internal static int Parse(string typed) =>
        int.TryParse(typed, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number : throw new FormatException($"Failed to parse {typed}");
}
