namespace Ostrevan.Server.Accounts;

/// <summary>Keeps somebody from trying passwords until one fits, over however many connections.</summary>
sealed class PasswordTries
{
    const int Most = 5;

    /// <summary>In seconds.</summary>
    const int Pause = 60;

    /// <summary>How often somebody was wrong, and when that is forgotten.</summary>
    readonly Dictionary<string, (int Wrong, long End)> accounts = new(StringComparer.OrdinalIgnoreCase);

    /// <param name="account">Also one that nobody has: who asks must not learn that.</param>
    /// <param name="fault">The key of what is told about a wrong one.</param>
    /// <exception cref="RefusedException">The password is wrong, or too many were.</exception>
    public Registration Check(string account, Registration? registration, string password, string fault)
    {
        var now = Utc.GetDate();
        var (wrong, end) = accounts.GetValueOrDefault(account);
        if (end <= now) wrong = 0;
        // Nobody guesses what was sent in a letter, so it lets the owner in however long a stranger goes on.
        if ((wrong < Most ? registration?.OpenWith(password) : registration?.OpenWithNext(password)) is { } opened)
        {
            accounts.Remove(account);
            return opened;
        }
        if (wrong >= Most) throw new RefusedException("[ERROR_LOGIN_TOO_OFTEN]");
        foreach (var (old, _) in accounts.Where(known => known.Value.End <= now)) accounts.Remove(old);
        accounts[account] = (wrong + 1, now + Pause);
        throw new RefusedException(fault);
    }
}
