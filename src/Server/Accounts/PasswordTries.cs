namespace Ostrevan.Server.Accounts;

/// <summary>Keeps somebody from trying passwords until one fits.</summary>
sealed class PasswordTries
{
    const int Most = 5;

    /// <summary>In seconds.</summary>
    const int Pause = 60;

    int wrong;
    long pauseEnd;

    /// <exception cref="RefusedException">The password is wrong, or too many were.</exception>
    public T Check<T>(Func<T?> open) where T : class
    {
        if (Utc.GetDate() < pauseEnd) throw new RefusedException("[ERROR_LOGIN_TOO_OFTEN]");
        if (open() is { } opened)
        {
            wrong = 0;
            return opened;
        }
        if (++wrong >= Most) (wrong, pauseEnd) = (0, Utc.GetDate() + Pause);
        throw new RefusedException("[ERROR_LOGIN_WRONG]");
    }
}
