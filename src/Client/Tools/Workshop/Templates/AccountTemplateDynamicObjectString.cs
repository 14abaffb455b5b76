/*
 * Keeps a typed value as text until the template is written. For a number, ValidateCurrent first
 * strips all but digits, and the callback made by Number then converts what is left.
 */
using System.Globalization;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client;

/// <summary>A value that is typed: a whole number, or any text.</summary>
public sealed class AccountTemplateDynamicObjectString(
    string headingText, string name, bool isNumber, string initialString, Action<AccountChangerUtility, string> apply)
    : AccountTemplateDynamicObjectBase(headingText, name)
{
    /// <summary>
    /// Ten digits are enough for the largest int, 2147483647, but also allow 9999999999, which does
    /// not fit and becomes the fallback.
    /// </summary>
    const int LongestNumber = 10, LongestText = 20;

    public string CurrentString { get; set; } = initialString;

    /// <param name="write">Called when something is typed.</param>
    /// <param name="fallback">For what is too long to be a number.</param>
    public static AccountTemplateDynamicObjectString Number(
        string headingText, string name, int value, Action<AccountChangerUtility, int> write, int fallback = 0,
        bool isWrittenEmpty = false) =>
        new(headingText, name, isNumber: true, value.ToString(CultureInfo.InvariantCulture), (template, text) =>
        {
            // An emptied field normally leaves the template's property unset. With isWrittenEmpty
            // the fallback is written, since empty text does not parse.
            if (text != "" || isWrittenEmpty) write(template, ConvertStringToInt(text, fallback));
        });

    public static int ConvertStringToInt(string text, int fallback) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public override bool ValidateCurrent()
    {
        // Text passes as it is. A number passes only if it is all digits and not empty: "12a"
        // becomes "12", while an empty one stays empty and still counts as invalid.
        if (!isNumber || CurrentString != "" && CurrentString.All(char.IsAsciiDigit)) return true;
        CurrentString = string.Concat(CurrentString.Where(char.IsAsciiDigit));
        return false;
    }

    public override SceneObject CreateControl()
    {
        var field = Kit.InputField(text: CurrentString);
        (field.Content, field.CharacterLimit) = isNumber ? (InputContent.Number, LongestNumber) : (InputContent.Any, LongestText);
        field.ValueChanged = typed => CurrentString = typed;
        return field;
    }

    protected override void Write(AccountChangerUtility template) => apply(template, CurrentString);
}
