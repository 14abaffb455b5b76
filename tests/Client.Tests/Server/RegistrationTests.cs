namespace Ostrevan.Client.Tests.Server;

/// <summary>Addresses, passwords and codes of accounts, over a real connection.</summary>
public sealed class RegistrationTests(ServerContentFixture fixture) : HubVisit(fixture)
{
    const string Email = "wick@example.com", Password = "candle";

    string Ask(SyncInfo request) => Connection.Await(request).GetError() ? request.GetResult<string>()! : "";

    string[] ReadLetters() =>
        [.. Directory.GetFiles(Path.Combine(Connection.Server.Database.Folder, "Letters")).Order().Select(File.ReadAllText)];

    string ReadSentPassword() =>
        ReadLetters().Single(text => text.Contains("new password", StringComparison.Ordinal)).Split('\n')
            .Single(line => line.Length == 12 && !line.Contains(' ', StringComparison.Ordinal));

    [Fact]
    public void AnAddressOpensOneAccount()
    {
        var room = Enter();
        Assert.Equal("[ERROR_EMAIL_INVALID]", Ask(room.Do_MemberRegister("wick@example", Password, 0)));
        Assert.Equal("[ERROR_PASSWORD_EMPTY]", Ask(room.Do_MemberRegister(Email, "", 0)));
        Assert.Equal("[ERROR]", Ask(room.Do_MemberRegister(Email, new string('w', 1_000_000), 0)));
        Assert.Equal("[ERROR_PASSWORD_WRONG]", Ask(room.Do_MemberPasswordChange("", Password)));
        Assert.False(Connection.Await(room.Do_MemberGetRegistrationInfo()).Result!.Registered);
        Assert.Equal(Email, Connection.Await(room.Do_MemberRegister($" {Email} ", Password, 0)).Result!.Email);
        Assert.Equal("[ERROR_ACCOUNT_REGISTERED]", Ask(room.Do_MemberRegister("other@example.com", Password, 0)));

        Return();
        room = Enter();
        Assert.Equal("[ERROR_EMAIL_IN_USE]", Ask(room.Do_MemberRegister(Email.ToUpperInvariant(), Password, 0)));
        Assert.Equal("", Ask(room.Do_MemberRegister("other@example.com", Password, 0)));
        Assert.Equal("[ERROR_EMAIL_IN_USE]", Ask(room.Do_MemberEmailChange(Email, Password, 0)));
        Assert.Equal("[ERROR_PASSWORD_WRONG]", Ask(room.Do_MemberEmailChange("new@example.com", "wrong", 0)));
        Assert.Equal("new@example.com", Connection.Await(room.Do_MemberEmailChange("new@example.com", Password, 0)).Result!.Email);
        Assert.False(Connection.Await(room.Do_MemberEmailUnlink(Password)).Result!.Registered);
        Assert.Equal("[ERROR_LOGIN_WRONG]", Ask(Return().Do_MemberRestoreInfo("new@example.com", Password)));
    }

    [Fact]
    public void LettersAreInTheLanguageOfThePlayer()
    {
        Connection.Await(Enter().Do_MemberRegister(Email, Password, (int)LocalizationCodesUtility.LanguageType.German));
        Assert.Contains($"Hallo {Member.Name}", Assert.Single(ReadLetters()), StringComparison.Ordinal);
    }

    [Fact]
    public void ALetterToSomebodyWhoIsAwayIsInTheLanguageThatTheyPlayedIn()
    {
        const int russian = 500;
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        Connection.Server.ChangeOther(Member.MemberId,
            new ChangeIntSet("LastSeenLanguage", (int)LocalizationCodesUtility.LanguageType.German),
            new ChangeIntSet("Chat_GlobalChatRoomUniqueId", russian));
        Ask(Return().Do_MemberPasswordReset(Email));
        Assert.Contains(ReadLetters(), letter => letter.Contains("Passwort", StringComparison.Ordinal));
    }

    /// <summary>Only the chat's channel tells of it.</summary>
    [Fact]
    public void ALetterIsInThePlayersLanguageAlsoWhenTheyWereHereBeforeItWasNoted()
    {
        const int german = 100;
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        var account = Connection.Server.Sessions.Single().Member!;
        account.RootResource.Resource.IntFields.RemoveAll(field => field.Hash == ResourceCache.TypeHash["LastSeenLanguage"]);
        account.ApplyChangeSet(ChangeSet.Of(0, [new ChangeIntSet("Chat_GlobalChatRoomUniqueId", german)]), capResource: false);
        Connection.Server.Accounts.Save(account);
        Ask(Return().Do_MemberPasswordReset(Email));
        Assert.Contains(ReadLetters(), letter => letter.Contains("Passwort", StringComparison.Ordinal));
    }

    [Fact]
    public void ALetterBringsANewPasswordThatReplacesTheOldOneWhenItIsUsed()
    {
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        var id = Member.MemberId;
        var login = Return();
        Assert.Equal("", Ask(login.Do_MemberPasswordReset("nobody@example.com")));
        Assert.Equal("", Ask(login.Do_MemberPasswordReset(Email)));
        Assert.Equal(2, ReadLetters().Length);
        var sent = ReadSentPassword();

        Assert.Equal(id, Connection.Await(login.Do_MemberRestoreInfo(Email, Password)).Result!.MemberId);
        Assert.Equal(id, Connection.Await(login.Do_MemberRestoreInfo(Email, sent)).Result!.MemberId);
        Assert.Equal("", Ask(login.Do_MemberRestore(Email, sent)));
        Assert.Equal("[ERROR_LOGIN_WRONG]", Ask(login.Do_MemberRestoreInfo(Email, Password)));
    }

    [Fact]
    public void NobodySpoilsALetterByAskingForMore()
    {
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        var login = Return();
        Ask(login.Do_MemberPasswordReset(Email));
        var sent = ReadSentPassword();
        foreach (var address in new[] { $" {Email.ToUpperInvariant()} ", "nobody@example.com" })
        {
            var answers = Enumerable.Range(0, 6).Select(_ => Ask(login.Do_MemberPasswordReset(address))).Distinct();
            Assert.Equal(["", "[ERROR_LETTERS_TOO_OFTEN]"], answers);
        }
        Assert.Equal(6, ReadLetters().Length);
        Assert.Equal("", Ask(login.Do_MemberRestore(Email, sent)));

        using var clock = new LaterClock(TimeSpan.FromMinutes(61));
        Assert.Equal("", Ask(Return().Do_MemberPasswordReset(Email)));
        Assert.Equal(5, ReadLetters().Count(text => text.Contains(sent, StringComparison.Ordinal)));
    }

    [Fact]
    public void WhoAsksAgainAndAgainFillsNoDisk()
    {
        var room = Enter();
        var folder = Directory.CreateDirectory(Path.Combine(Connection.Server.Database.Folder, "Letters"));
        for (var i = 0; i < 300; i++) File.WriteAllText(Path.Combine(folder.FullName, $"{i}.txt"), "");
        Connection.Await(room.Do_MemberRegister(Email, Password, 0));
        Assert.Equal(100, ReadLetters().Length);
        Assert.Single(ReadLetters(), text => text.Contains(Email, StringComparison.Ordinal));
    }

    [Fact]
    public void WhoBringsACloudAccountIsNotAskedForAPassword()
    {
        Enter();
        var account = Remember();
        var kept = Connection.Await(Return().Do_TokenLogin(account.Id, account.Token, 0)).Result;
        var login = Return();
        Assert.Equal(account.Id, Connection.Await(login.Do_MemberRestoreInfo(kept.CloudId, kept.CloudToken!)).Result!.MemberId);
        foreach (var (id, token) in new[] { (kept.CloudId, "token"), (7, kept.CloudToken!) })
        {
            Assert.Equal("[ERROR_CLOUD_ACCOUNT_UNKNOWN]", Ask(login.Do_MemberRestoreInfo(id, token)));
            Assert.Equal("[ERROR_CLOUD_ACCOUNT_UNKNOWN]", Ask(login.Do_MemberRestore(id, token)));
        }
        var opened = Connection.Await(login.Do_MemberRestore(kept.CloudId, kept.CloudToken!)).Result!;
        Assert.Equal(account.Id, Connection.Await(Return().Do_TokenLogin(opened.MemberId, opened.Token!, 0)).Result.MemberId);
    }

    /// <summary>Whoever comes again and again over new connections, and whether there is such an account or not.</summary>
    [Theory]
    [InlineData(Email)]
    [InlineData("nobody@example.com")]
    public void WhoTriesPasswordsHasToWait(string email)
    {
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        for (var i = 0; i < 5; i++) Assert.Equal("[ERROR_LOGIN_WRONG]", Ask(Return().Do_MemberRestoreInfo(email, $"{i}")));
        Assert.Equal("[ERROR_LOGIN_TOO_OFTEN]", Ask(Return().Do_MemberRestoreInfo(email, Password)));
        using var clock = new LaterClock(TimeSpan.FromSeconds(61));
        Assert.Equal(email == Email ? "" : "[ERROR_LOGIN_WRONG]", Ask(Return().Do_MemberRestoreInfo(email, Password)));
    }

    [Fact]
    public void WhoTriesPasswordsLocksNobodyOut()
    {
        Connection.Await(Enter().Do_MemberRegister(Email, Password, 0));
        var account = Remember();
        for (var i = 0; i < 6; i++) Ask(Return().Do_MemberRestoreInfo(Email, $"{i}"));
        Assert.Equal("", Ask(ReturnTo(account).Do_MemberPasswordChange(Password, "wax")));
        var login = Return();
        Ask(login.Do_MemberPasswordReset(Email));
        Assert.Equal("[ERROR_LOGIN_TOO_OFTEN]", Ask(login.Do_MemberRestoreInfo(Email, "wax")));
        Assert.Equal("", Ask(login.Do_MemberRestore(Email, ReadSentPassword())));
    }

    /// <summary>Every password takes the server's only thread for a while, also a right one.</summary>
    [Fact]
    public void WhoChangesPasswordsWithoutEndKeepsNobodyWaiting()
    {
        var room = Enter();
        Connection.Await(room.Do_MemberRegister(Email, Password, 0));
        var registrations = Connection.Server.Registrations;
        var id = Member.MemberId;
        var first = registrations.Find(id).PasswordHash!;
        string[] passwords = [Password, "wax", "tallow", "wick", "snuffer"];
        foreach (var (old, next) in passwords.Zip(passwords.Skip(1))) room.Do_MemberPasswordChange(old, next);
        Connection.Client.Update();
        for (var patience = new Patience(); first.SequenceEqual(registrations.Find(id).PasswordHash!); Connection.Server.Update())
            Assert.False(patience.IsOver());
        Assert.NotNull(registrations.Find(id).OpenWith("wax"));
    }

    [Fact]
    public void AnAccountIsKeptUntilItsTimeIsOver()
    {
        var room = Enter();
        Connection.Await(room.Do_MemberRegister(Email, Password, 0));
        var account = Remember();
        Assert.Equal("", Ask(room.Do_MemberRequestAccountDeletion()));
        var date = Member.AccountDeletionDate;
        Assert.Equal(GameVariables.Inst.AccountDeletionLeewaySeconds, date - Member.GetDate(), 5.0);

        using var clock = new LaterClock(TimeSpan.FromDays(6));
        room = ReturnTo(account);
        Connection.Await(room.Do_MemberRequestAccountDeletion());
        Assert.Equal(date, Member.AccountDeletionDate);
        Connection.Await(room.Do_MemberCancelAccountDeletion());
        Assert.False(Member.IsAccountDeletionActive());
        AssertSameOnServer();

        Connection.Await(room.Do_MemberRequestAccountDeletion());
        clock.Lead += TimeSpan.FromDays(7) + TimeSpan.FromMinutes(1);
        // Somebody else plays on.
        for (var day = 0; day < 3; day++, clock.Lead += TimeSpan.FromDays(1))
        {
            Assert.NotNull(Connection.Server.Accounts.Find(account.Id));
            Return();
            Enter();
        }
        var login = Return();
        Assert.Equal(LoginResult.Deleted, Connection.Await(login.Do_TokenLogin(account.Id, account.Token, 0)).Result.MemberId);
        Assert.Equal("[ERROR_LOGIN_WRONG]", Ask(login.Do_MemberRestoreInfo(Email, Password)));
    }

    [Fact]
    public void PlayersAreFoundByCodes()
    {
        var room = Enter();
        Assert.Matches("^(?=.*[2-9])[A-Z2-9]{8}$", Member.NameCode);
        Assert.Equal(Member.MemberId, Connection.Server.Accounts.FindByNameCode(Member.NameCode));
        var account = Remember();
        var code = Connection.Await(room.Do_GetSupportId(false)).Result;
        Assert.Equal(code, Connection.Await(room.Do_GetSupportId(true)).Result);
        using var clock = new LaterClock(TimeSpan.FromHours(25));
        room = ReturnTo(account);
        Assert.Equal(code, Connection.Await(room.Do_GetSupportId(false)).Result);
        Assert.NotEqual(code, Connection.Await(room.Do_GetSupportId(true)).Result);
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(1, TrackingEvents.day1)]
    [InlineData(2, TrackingEvents.day2)]
    [InlineData(3, null)]
    public void TheFirstDaysOfAPlayerCountOnce(int days, TrackingEvents? milestone)
    {
        Enter();
        var account = Remember();
        using var clock = new LaterClock(TimeSpan.FromDays(days));
        List<TrackingEvents> reached = [];
        for (var i = 0; i < 2; i++) ReturnTo(account, reached);
        Assert.Equal(milestone == null ? [] : [milestone.Value], reached);
    }

    [Fact]
    public void WhatPlayersDecideStaysDecided()
    {
        var room = Enter();
        Assert.Equal("[ERROR_NAME_INVALID_CHARACTERS]", Ask(room.Do_ChangeMemberName("[OKAY]")));
        Assert.Equal("", Ask(room.Do_ChangeMemberName(Member.Name)));
        Assert.Equal("", Ask(room.Do_ChangeMemberName(" Wick ")));
        Assert.Equal("[ERROR_OUT_OF_DATE]", Ask(room.Do_ChangeMemberName("Tallow")));
        Assert.Equal("Wick", Member.Name);

        Assert.Equal("", Ask(room.Do_PushSetFlags(["Device", "Email_Kingdom"], [1, 0])));
        Assert.Equal("[ERROR]", Ask(room.Do_PushSetFlags(["Device", "Coin"], [1, 1])));
        Assert.Equal("[ERROR]", Ask(room.Do_PushSetFlags(["Device"], [1, 1])));
        Assert.Equal((1, 0), (Member.RootResource.GetInt("Push_Device"), Member.RootResource.GetInt("Push_Email_Kingdom")));

        foreach (var level in new[] { 1, 0, 1 })
        {
            Assert.Equal("", Ask(room.Do_Generic_ChangePhobiaSetting(PhobiaType.Arachnophobia, level)));
            Assert.Equal(level == 1, Member.IsPhobiaModeEnabled(PhobiaType.Arachnophobia));
        }

        for (var i = 0; i < 2; i++) Connection.Await(room.Do_ConsumeRateUstrigger(3));
        Assert.Equal((true, 1), (Member.RateUsFlags.IsSet(3), Member.RateUsTriggerCount));
        Connection.Await(room.Do_SetNeverShowRateUsConversation());
        Connection.Await(room.Do_ConsumeRateUstrigger(4));
        Assert.Equal((true, 1), (Member.RateUsFlags.IsSet(4), Member.RateUsTriggerCount));

        const int Welcome = 9101;
        for (var i = 0; i < 2; i++) Connection.Await(room.Do_InterstitialSeen(Welcome));
        Assert.Equal(Welcome, Assert.Single(Member.InterstitialViewed).InterstitialId);
        AssertSameOnServer();
    }

    [Fact]
    public void PlayersKeepAwayFromOthers()
    {
        var (other, _) = Connection.Server.Accounts.Create();
        var room = Enter();
        Assert.Equal("[ERROR]", Ask(room.Do_BlockChatMessages(Member.MemberId, "Me")));
        Assert.Equal("", Ask(room.Do_BlockChatMessages(other.MemberId, "Somebody else")));
        Assert.Equal(other.Name, Assert.Single(Member.BlockedMembers).CachedMemberName);
        Assert.Equal("[ERROR_OUT_OF_DATE]", Ask(room.Do_BlockChatMessages(other.MemberId, "")));
        Assert.Equal("", Ask(room.Do_UnblockChatMessages(other.MemberId)));
        Assert.Empty(Member.BlockedMembers);
        for (var i = 0; i < 22; i++) Assert.Equal("", Ask(room.Do_ReportUser(other.MemberId, ReportReason.OffensiveName, -1)));
        Assert.Equal(20, File.ReadAllLines(Path.Combine(Connection.Server.Database.Folder, "reports.txt")).Length);
        Assert.Empty(Connection.Await(room.Do_RetrievePlatformIdsLinkedToMemberIds([other.MemberId], PlatformType.PC)).Result);
        AssertSameOnServer();
    }

    /// <summary>Whatever name the client tells of somebody who is gone, and however many it blocks.</summary>
    [Fact]
    public void TheListOfBlockedPlayersStaysSmall()
    {
        var room = Enter();
        for (var id = 1; id <= 200; id++) Assert.Equal("", Ask(room.Do_BlockChatMessages(id, "<b>" + new string('w', 10_000))));
        Assert.Equal("[ERROR_BLOCKED_FULL]", Ask(room.Do_BlockChatMessages(201, "Old Pim")));
        Assert.All(Member.BlockedMembers, blocked => Assert.InRange(blocked.CachedMemberName.Length, 1, 20));
        AssertSameOnServer();
    }
}
