using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Server.Accounts;

/// <summary>Links accounts to e-mail addresses, and opens them on another machine to whoever knows address and password.</summary>
sealed class RegistrationDesk(Session session)
{
    /// <summary>In seconds.</summary>
    const int TimeBetweenSupportCodes = 24 * 60 * 60;

    GameServer Server => session.Server;
    RegistrationStore Registrations => Server.Registrations;
    Letters Letters => new(Server);
    Registration Own => Registrations.Find(session.Member?.MemberId ?? throw new RefusedException("[LOGIN_REQUIRED]"));

    /// <summary>What can be asked by somebody who has no account on this machine yet.</summary>
    public void AcceptRestoring(ServerRoom room)
    {
        room.Accept(Requests.ResetPassword, SendNewPassword);
        room.Accept(Requests.FindAccount, request => Find(Prove(request.Email, request.Password).MemberId));
        room.Accept(Requests.GetStoredAccount, login => Describe(login.MemberId, login.Token));
        room.Accept(Requests.RestoreAccount, request => Restore(request.Email, request.Password));
        room.Accept(Requests.FindCloudAccount, request => Find(ProveKept(request.MemberId, request.Password)));
        room.Accept(Requests.RestoreCloudAccount, request => Open(ProveKept(request.CloudId, request.Token)));
    }

    public void AcceptChanges(ServerRoom room)
    {
        room.Accept(Requests.GetRegistration, () => Describe(Own));
        room.Accept(Requests.Register, request => Register(request.Email, request.Password, request.Language));
        room.Accept(Requests.ChangeEmail, request => Link(ProveOwn(request.Password), request.Email, request.Language));
        room.Accept(Requests.UnlinkEmail, password =>
            Keep(ProveOwn(password) with { Email = "", PasswordHash = null, NextPasswordHash = null }));
        room.Accept(Requests.ChangePassword, request => Keep(ProveOwn(request.Password).WithPassword(CheckNew(request.NewPassword))));
        room.Accept(Requests.GetSupportId, GetSupportCode);
    }

    Optional<MemberRegistrationInfo> Register(string email, string password, int language)
    {
        var own = Own;
        if (own.Email != "") throw new RefusedException("[ERROR_ACCOUNT_REGISTERED]");
        return Link(own.WithPassword(CheckNew(password)), email, language);
    }

    Optional<MemberRegistrationInfo> Link(Registration registration, string email, int language)
    {
        var address = email.Trim();
        if (!EmailAddress.IsValid(address)) throw new RefusedException("[ERROR_EMAIL_INVALID]");
        if (Registrations.FindByEmail(address) is { } other && other.MemberId != registration.MemberId)
            throw new RefusedException("[ERROR_EMAIL_IN_USE]");
        Letters.Send(address, (LanguageType)language, "[LETTER_REGISTERED]", session.Member!.Name);
        return Keep(registration with { Email = address });
    }

    /// <summary>Who asks does not learn whether anybody has that address.</summary>
    void SendNewPassword(string email)
    {
        if (!EmailAddress.IsValid(email.Trim())) return;
        var known = Registrations.FindByEmail(email);
        var password = Server.LetterPasswords.Take(email.Trim(), known);
        if (known is not { } registration) return;
        var language = Server.FindMember(registration.MemberId) is { } member ? Company.LanguageOf(member) : LanguageType.English;
        Letters.Send(registration.Email, language, "[LETTER_PASSWORD]", password);
        Registrations.Save(registration.WithNextPassword(password));
    }

    Optional<RestoreInfo> Find(long memberId)
    {
        var member = Load(memberId);
        return new RestoreInfo
        {
            MemberId = member.MemberId, MemberName = member.Name, NameCode = member.NameCode, CitadelLevel = member.CitadelLevel,
            HeroCount = member.Heroes.Count,
        };
    }

    (string, string) Describe(long memberId, string token) =>
        Server.Accounts.FindNameCode(memberId, token) is { } code ? (code, Registrations.Find(memberId).Email) : ("", "");

    Optional<LoginResult> Restore(string email, string password)
    {
        var registration = Prove(email, password);
        Registrations.Save(registration);
        return Open(registration.MemberId);
    }

    /// <summary>To its other machines the account opens as before.</summary>
    Optional<LoginResult> Open(long memberId)
    {
        session.ResetSoon("[ACCOUNT_RESTORED]");
        return new LoginResult { MemberId = memberId, Token = Server.Accounts.AddToken(memberId), CloudToken = "" };
    }

    /// <summary>By what a cloud has kept for the player.</summary>
    long ProveKept(long memberId, string token)
    {
        Server.DeleteDueAccounts();
        return Server.Accounts.FindNameCode(memberId, token) != null
            ? memberId : throw new RefusedException("[ERROR_CLOUD_ACCOUNT_UNKNOWN]");
    }

    /// <summary>Never empty.</summary>
    string GetSupportCode(bool isNew)
    {
        var own = Own;
        var now = Utc.GetDate();
        if (own.SupportCode != "" && !(isNew && own.SupportCodeDate + TimeBetweenSupportCodes <= now)) return own.SupportCode;
        Registrations.Save(own = own with { SupportCode = PlayerCode.Draw(), SupportCodeDate = now });
        return own.SupportCode;
    }

    Registration Prove(string email, string password)
    {
        const string Wrong = "[ERROR_LOGIN_WRONG]";
        Server.DeleteDueAccounts();
        // Nobody has an address that is none, and it may be as long as it likes.
        return EmailAddress.IsValid(email.Trim())
            ? Server.PasswordTries.Check(email.Trim(), Registrations.FindByEmail(email), password, Wrong)
            : throw new RefusedException(Wrong);
    }

    /// <summary>Counted apart: no stranger keeps players from their own settings.</summary>
    Registration ProveOwn(string password) =>
        Server.PasswordTries.Check($"{Own.MemberId}", Own, password, "[ERROR_PASSWORD_WRONG]");

    Member Load(long memberId)
    {
        try
        {
            return Server.Accounts.Load(memberId);
        }
        catch (InvalidDataException exception)
        {
            Debug.LogError($"Account {memberId} cannot be read: {exception.Message}");
            throw new RefusedException("[ACCOUNT_NOT_AVAILABLE]");
        }
    }

    static string CheckNew(string password) => password.Length is > 0 and <= Password.Longest
        ? password : throw new RefusedException(password == "" ? "[ERROR_PASSWORD_EMPTY]" : "[ERROR]");

    Optional<MemberRegistrationInfo> Keep(Registration registration)
    {
        Registrations.Save(registration);
        return Describe(registration);
    }

    static Optional<MemberRegistrationInfo> Describe(Registration registration) =>
        new MemberRegistrationInfo { Email = registration.Email };
}
