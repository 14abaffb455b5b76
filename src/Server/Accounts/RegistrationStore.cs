using Microsoft.Data.Sqlite;

namespace Ostrevan.Server.Accounts;

/// <summary>The e-mail addresses, passwords and support codes of players. An address opens one account, however it is written.</summary>
public sealed class RegistrationStore
{
    readonly GameDatabase database;

    public RegistrationStore(GameDatabase database)
    {
        this.database = database;
        database.Execute($"""
            create table if not exists registration (member_id integer primary key, email text not null collate nocase,
                password_hash blob, next_password_hash blob,
                support_code text not null, support_code_date integer not null)
            """);
        database.Execute($"create unique index if not exists registration_by_email on registration (email) where email <> ''");
    }

    public Registration Find(long memberId) =>
        database.Query($"select * from registration where member_id = {memberId}", Read) is [var found]
            ? found : new Registration(memberId);

    public Registration? FindByEmail(string email) =>
        email.Trim() is not "" and var address
            && database.Query($"select * from registration where email = {address}", Read) is [var found] ? found : null;

    public void Save(Registration registration) => database.Execute($"""
        insert or replace into registration values ({registration.MemberId}, {registration.Email.Trim()}, {registration.PasswordHash},
            {registration.NextPasswordHash},
            {registration.SupportCode}, {registration.SupportCodeDate})
        """);

    public void Delete(long memberId) => database.Execute($"delete from registration where member_id = {memberId}");

    static Registration Read(SqliteDataReader row) =>
        new(row.GetInt64(0), row.GetString(1), row[2] as byte[], row[3] as byte[], row.GetString(4), row.GetInt64(5));
}
