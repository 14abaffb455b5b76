using System.Text.RegularExpressions;

namespace Ostrevan.Utility;

/// <summary>Tells what can be an e-mail address, for the screens and for the server alike.</summary>
public static class EmailAddress
{
    const string Edge = @"[!#$%&'*+\-/=?^_`{|}~\w]", Inside = @"[!#$%&'*+\-/=?^_`{|}~.\w]", Domain = @"\w+([-.]\w+)*";

    /// <summary>No post delivers to longer ones.</summary>
    const int Longest = 254;

    static readonly Regex pattern = new(
        $@"\A({Edge}|{Edge}{Inside}*{Edge})@{Domain}\.{Domain}\z", RegexOptions.NonBacktracking | RegexOptions.CultureInvariant);

    public static bool IsValid(string text) => text.Length <= Longest && pattern.IsMatch(text);
}
