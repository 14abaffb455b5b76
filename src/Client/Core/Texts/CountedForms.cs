using System.Globalization;
using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>Words that change with a number: in "%1 {1:kingdom|kingdoms}" the first argument chooses. A language writes as many forms as
/// it has, from the one for 1 to the one for many.</summary>
static class CountedForms
{
    /// <summary>Puts the right form in the place of each choice. A choice without its argument is left as it stands.</summary>
    public static string Choose(string text, IReadOnlyList<object?> arguments, LanguageType language, CultureInfo numbers)
    {
        var from = 0;
        while (text.IndexOf('{', from) is >= 0 and var start && text.IndexOf('}', start) is >= 0 and var end)
        {
            from = end + 1;
            var choice = text.AsSpan(start + 1, end - start - 1);
            var colon = choice.IndexOf(':');
            if (colon < 1 || !int.TryParse(choice[..colon], out var number) || number < 1 || number > arguments.Count) continue;
            var forms = choice[(colon + 1)..].ToString().Split('|');
            var form = forms[Math.Min(FormOf(arguments[number - 1], language, numbers), forms.Length - 1)];
            text = string.Concat(text.AsSpan(0, start), form, text.AsSpan(end + 1));
            from = start + form.Length;
        }
        return text;
    }

    static int FormOf(object? argument, LanguageType language, CultureInfo numbers)
    {
        // Most arguments have been written as texts by then, some with a colour.
        var text = argument is string written ? TextUtility.RemoveTags(written) : Convert.ToString(argument, numbers);
        // How much it has changed may stand behind it, as in "1 (+1)".
        text = text?.Split('(')[0];
        if (!decimal.TryParse(text, NumberStyles.Number, numbers, out var number)) return int.MaxValue;
        number = Math.Abs(number);
        return language switch
        {
            LanguageType.French or LanguageType.PortugueseBrazilian => number < 2 ? 0 : 1,
            LanguageType.Russian when number % 1 != 0 => 1,
            LanguageType.Russian => (number % 10, number % 100) switch
            {
                (1, not 11) => 0,
                ( >= 2 and <= 4, < 12 or > 14) => 1,
                _ => 2,
            },
            _ => number == 1 ? 0 : 1,
        };
    }
}
