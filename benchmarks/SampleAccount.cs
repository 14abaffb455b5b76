using Ostrevan.Server;
using Ostrevan.Server.Samples;
using Reltor;

namespace Ostrevan.Benchmarks;

static class SampleAccount
{
    /// <summary>Somebody who comes home to no offers and no news.</summary>
    public static Member CreateQuietMember(ServerContent content)
    {
        var member = SampleAccounts.CreateMember(content);
        member.ApplyChangeSet(
            ChangeSet.Of(0, new ChangeBitArrayFlagRemove("AccountFlags", (int)AccountFlag.AllowNewsAndMailNotifications)));
        return member;
    }

    /// <summary>The account of a player who has kept everything.</summary>
    public static RootResource Create(int items, int heroes)
    {
        var random = new Random(1);
        var root = (RootResource)WrappedResource.Create(new Resource(Crypto.DumbHash("Root")))!;
        Set(root, random, "Coin", "Gem", "Food", "Ore", "AccountFlags0", "CompletedTutorials0");
        root.CreateStringField(Crypto.DumbHash("MemberName"), "Zoë the Brave");

        for (var i = 0; i < heroes; i++)
        {
            var hero = Add(root, "Hero", random);
            Set(hero, random, "Level", "Experience", "EnemiesDefeated0", "EnemiesDefeated1");
            Set(Add(hero, "Loadout", random), random, "Level");
        }

        for (var i = 0; i < items; i++)
        {
            var item = Add(root, "Item", random);
            Set(item, random, "ItemId", "Level", "Rarity", "Attribute0", "Attribute1", "Attribute2");
            item.CreateLongField(Crypto.DumbHash("Date"), random.NextInt64());
            if (i % 10 == 0) item.CreateStringField(Crypto.DumbHash("Name"), $"Sword number {i}");
            if (i % 20 == 0) item.CreateIntArrayField(Crypto.DumbHash("PurchaseCount"), [1, 2, 3, 4]);
        }
        return root;
    }

    static WrappedResource Add(WrappedResource parent, string type, Random random)
    {
        var child = parent.CreateResource(Crypto.DumbHash(type));
        child.ResourceId = random.NextInt64();
        return child;
    }

    static void Set(WrappedResource resource, Random random, params string[] names)
    {
        foreach (var name in names) resource.CreateIntField(Crypto.DumbHash(name), random.Next());
    }
}
