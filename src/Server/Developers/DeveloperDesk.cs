using Newtonsoft.Json;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Server.Developers;

/// <summary>What only those may ask who build the game. For everybody else none of it exists.</summary>
sealed class DeveloperDesk(Session session)
{
    const string Templates = "Server/AccountTemplates.json", StartMinigame = "StartMinigame", BenchmarkList = "list.json";
    const int Coins = 1000;

    GameServer Server => session.Server;
    Member Member => session.Member!;

    public void AnswerInLogin(ServerRoom room)
    {
        room.Accept(Requests.GetAccountTemplates, _ => (Server.Content.Read(Templates), GetAccountRangeDataJson()));
        room.Accept(Requests.ApplyInitialTemplate, request => new Optional<LoginResult>(CreateAccount(request.Template)));
    }

    public void AnswerInGame(ServerRoom room)
    {
        room.Accept(Requests.GetAccountTemplates, _ => (Server.Content.Read(Templates), GetAccountRangeDataJson()));
        room.Accept(Requests.ApplyAccountTemplate, text =>
            room.Change(new AccountTemplate(Server, Member, Read(text, ConvertJsonToAccountTemplate)).FindChanges()));
        room.Accept(Requests.ApplyUserData, text =>
            room.Change(new TestHero(Server, Member, Read(text, CheatUtility.ConvertJsonToCheatUserDataObject)).FindChanges()));
        room.Accept(Requests.Cheat, cheat =>
        {
            if (new TestFight(session).TryBegin(cheat.Type, cheat.Ints)) return room.Change([]);
            if (ArchiveCheats.Find(cheat.Type, cheat.Ints) is { } changes) return room.Change(changes);
            if (GearCheats.Find(Member, cheat.Type, cheat.Ints, cheat.Texts, cheat.Longs) is { } better) return room.Change(better);
            if (cheat.Type != StartMinigame) return room.Change(new CitadelCheats(Server, Member).Find(cheat.Type, cheat.Ints));
            session.MoveTo(new MinigameRoom(session, DataManager<MinigameData>.Inst!.AllData![0]));
            return room.Change([]);
        });
        room.Accept(Requests.CrashServer, Crash);
        room.Accept(Requests.GetBenchmarkList, _ => ReadBenchmarkList());
        room.Accept(Requests.UploadBenchmark, KeepBenchmark);
    }

    /// <param name="look">What the hub offers after a change.</param>
    public void AnswerInHub(ServerRoom room, Func<AnchorRoomInfo> look)
    {
        room.Accept(Requests.GiveCoins, () => room.Change([new ChangeIntAdd("Coin", Coins)]));
        room.Accept(Requests.SetStory, story => DataManager<ChapterQuestData>.Get(story.Quest) == null
            ? throw new RefusedException("[ERROR]")
            : (room.Change(AccountTemplate.TellStory(Member, story.Quest, story.ProgressFlags)), look()));
    }

    static T Read<T>(string text, Func<string, T?> convert) where T : class
    {
        try
        {
            return convert(text) ?? throw new RefusedException("[ERROR]");
        }
        catch (JsonException exception)
        {
            throw new RefusedException(exception.Message);
        }
    }

    LoginResult CreateAccount(string text)
    {
        var template = Read(text, ConvertJsonToAccountTemplate);
        var (member, token) = Server.Accounts.Create();
        member.CohortId = template.CohortId ?? member.CohortId;
        if (template.CharacterId != null || member.GetActiveHero() == null) Change(AccountTemplate.CreateHero(Server, member, template));
        Change(new AccountTemplate(Server, member, template).FindChanges());
        return new LoginResult { MemberId = member.MemberId, Token = token, CloudId = 0, CloudToken = "" };

        void Change(IEnumerable<ResourceChange> changes) =>
            Server.Accounts.Change(member, changes, Server.Random);
    }

    public static InvalidOperationException WantedFault => new("A developer has asked for this fault.");

    /// <summary>Goes wrong for the asker alone, in the way that is asked for.</summary>
    ValueTuple Crash(ServerCrashType type)
    {
        switch (type)
        {
            case ServerCrashType.Handled: throw new RefusedException("[ERROR]");
            case ServerCrashType.ThrowServerException: throw WantedFault;
            case ServerCrashType.Timeout or ServerCrashType.NoServerResponse: session.StaySilent(); break;
            case ServerCrashType.ForceReset: session.ResetSoon("[ERROR]"); break;
        }
        return default;
    }

    /// <summary>Beside the accounts.</summary>
    string BenchmarkFolder => Path.Combine(Server.Database.Folder, "Benchmarks");

    /// <summary>Whatever developers have put there; empty for nothing.</summary>
    string ReadBenchmarkList() =>
        Path.Combine(BenchmarkFolder, BenchmarkList) is var list && File.Exists(list) ? File.ReadAllText(list) : "";

    /// <summary>Under a name of the server's own.</summary>
    ValueTuple KeepBenchmark((string Type, string Name, string Extension, string Platform, string Data, string Device) report)
    {
        Directory.CreateDirectory(BenchmarkFolder);
        var kind = report.Extension is "csv" or "json" ? report.Extension : "txt";
        var name = $"{Utc.Clock.GetUtcNow():yyyy-MM-dd HH.mm.ss.fff} {Guid.NewGuid():N}.{kind}";
        File.WriteAllText(Path.Combine(BenchmarkFolder, name), report.Data);
        return default;
    }
}
