using System.Security.Cryptography;

namespace Ostrevan.Server.Accounts;

/// <summary>Lets anybody ask for a new password again and again, without spoiling the letter before or filling somebody's post.</summary>
sealed class LetterPasswords
{
    const string Characters = "abcdefghijkmnpqrstuvwxyz23456789";
    const int Length = 12;
    const int MostLetters = 5;

    /// <summary>In seconds, from the last letter on.</summary>
    const int Pause = 60 * 60;

    readonly Dictionary<string, (string Password, int Letters, long End)> addresses = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The same as in the letter before, until it is used.</summary>
    /// <param name="address">Also one that nobody has: who asks must not learn that.</param>
    /// <exception cref="RefusedException">There were letters enough.</exception>
    public string Take(string address, Registration? registration)
    {
        var now = Utc.GetDate();
        foreach (var (old, _) in addresses.Where(known => known.Value.End <= now)) addresses.Remove(old);
        var (password, letters, _) = addresses.GetValueOrDefault(address);
        if (letters >= MostLetters) throw new RefusedException("[ERROR_LETTERS_TOO_OFTEN]");
        if (password == null || registration?.OpenWithNext(password) == null)
            password = RandomNumberGenerator.GetString(Characters, Length);
        addresses[address] = (password, letters + 1, now + Pause);
        return password;
    }
}
