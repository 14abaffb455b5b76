using System.Globalization;

namespace Ostrevan.Server.Accounts;

/// <summary>How accounts and battles were kept before there was a database: a file for each, with the version before beside it.</summary>
sealed class AccountFiles(string folder)
{
    /// <summary>Puts them into a database that has not had them yet. The files stay.</summary>
    public static void TakeOver(GameDatabase database, AccountStore accounts, BattleStore battles)
    {
        if (database.Query($"pragma user_version", row => row.GetInt32(0)) is not [0]) return;
        database.Store(() =>
        {
            new AccountFiles(database.Folder).MoveInto(accounts, battles);
            database.Execute($"pragma user_version = 1");
        });
    }

    /// <summary>Takes them as they are, damaged ones too.</summary>
    void MoveInto(AccountStore accounts, BattleStore battles)
    {
        foreach (var name in Directory.EnumerateFiles(folder, "*.account*").Select(path => Path.GetFileName(path).Split('.')[0]).Distinct())
        {
            if (!long.TryParse(name, CultureInfo.InvariantCulture, out var id)) continue;
            string[] paths = [Path.Combine(folder, $"{name}.account.before"), Path.Combine(folder, $"{name}.account")];
            var versions = paths.Where(File.Exists).Select(path => new Blob(path)).ToArray();
            foreach (var version in versions) accounts.Write(id, version);
            if (FindTokenHash(name, versions) is { } hash) accounts.AddToken(id, hash);
            var battle = Path.Combine(folder, "battles", $"{name}.battle");
            if (File.Exists(battle)) battles.Write(id, new Blob(battle));
            Debug.Log($"Account {id} has been taken over.");
        }
    }

    /// <summary>The oldest accounts have it in a file of its own.</summary>
    byte[]? FindTokenHash(string name, Blob[] versions)
    {
        var file = Path.Combine(folder, $"{name}.token");
        return versions.Reverse().Select(StoredAccount.FindTokenHash).FirstOrDefault(hash => hash != null)
            ?? (File.Exists(file) ? File.ReadAllBytes(file) : null);
    }
}
