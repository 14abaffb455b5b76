/*
 * Exercises WrappedResource, a view over a tree of Resource nodes: look-ups with defaults,
 * creation by type hash, owner hooks, validation and export. Tests start from a fresh Root with id
 * 5, because xUnit builds a new instance of the class for each one, so they may add fields freely.
 * Fields and children are created by the hash of their name, while GetInt accepts the name or the
 * hash. Hooked is a view whose hooks write to a shared log, which shows their order.
 */
namespace Ostrevan.Game.Tests.Schema;

public class WrappedResourceTests
{
    readonly WrappedResource root = Create("Root", 5);

    [Fact]
    public void AbsentFieldsReadAsTheDefaultOfTheirKind()
    {
        Assert.Equal((0, 0, ""), (root.GetInt("Coin"), root.GetLong("BanExpires", 0), root.GetString("MemberName")));
        Assert.Null(root.GetIntArray("PhobiaSettings"));
        Assert.Equal((4, "x"), (root.GetInt("Coin", 4), root.GetString("MemberName", "x")));
        // A fallback value does not excuse a wrong name. An unknown one raises
        // KeyNotFoundException, and Level, which an Item carries, fails on a Root with
        // InvalidOperationException.
        Assert.Throws<KeyNotFoundException>(() => root.GetInt("Nonsense", 4));
        Assert.Throws<InvalidOperationException>(() => root.GetInt("Level", 4));
    }

    [Fact]
    public void LookUpsAllocateNothing()
    {
        // Hashed outside the measured delegate, so that only the look-ups count. The sum 3 + 3 + 0
        // proves that they found the field and the empty default.
        var coin = Crypto.DumbHash("Coin");
        root.CreateIntField(coin, 3);
        var sum = 0;
        Assert.Equal(0, Garbage.Of(() => sum = root.GetInt("Coin") + root.GetInt(coin) + root.GetString("MemberName").Length));
        Assert.Equal(6, sum);
    }

    [Fact]
    public void UnknownTypesHaveNoViewAndUnknownViewsAPlainOne()
    {
        Assert.Null(WrappedResource.Create(new Resource(12345)));
        // Compares the exact type, as a subclass would also pass IsType-like checks by assignment;
        // Create gives null for the same number.
        Assert.Equal(typeof(WrappedResource), WrappedResource.BlobPackCreate(12345).GetType());
        Assert.IsType<HeroResource>(WrappedResource.BlobPackCreate(Crypto.DumbHash(typeof(HeroResource))));
    }

    [Fact]
    public void HooksRunParentFirstWithTheOwnerSet()
    {
        var member = new Member(false);
        List<string> log = [];
        var parent = new Hooked("parent", log);
        parent.AddResource(new Hooked("child", log));

        parent.OnAdd(member, null, false, null);
        // With false as third argument the call stops at the parent; with true it goes on to the
        // children, which is why "+parent" is logged twice and "+child" once.
        Assert.Equal(["+parent"], log);
        parent.OnAdd(member, null, true, null);
        parent.OnRemove(true, null);
        Assert.Equal(["+parent", "+parent", "+child of parent", "-parent", "-child of parent"], log);
        // Member is still set after removal, and Describe depends on it while the remove hooks
        // run.
        Assert.Same(member, parent.Member);
    }

    [Fact]
    public void ATreeHasOneOwner()
    {
        var view = new Hooked("view", []);
        var error = Assert.Throws<InvalidOperationException>(
            () => view.OnAdd(new Member(false), new Kingdom(false), true, null));
        Assert.Equal("unpossible", error.Message);
        // The refusal comes before the owner is stored, so a failed call leaves the view unowned.
        Assert.Null(view.Member);
    }

    [Fact]
    public void ValidationNamesTheFirstDisallowedEntry()
    {
        root.CreateIntField(Crypto.DumbHash("Coin"), 1);
        var hero = root.CreateResource(Crypto.DumbHash("Hero"));
        hero.ResourceId = 7;
        root.Validate(null);

        // Coin is allowed on a Root but not on a Hero, and the message gives the path from the
        // root with each id.
        hero.CreateIntField(Crypto.DumbHash("Coin"), 1);
        Assert.Equal("Root[5]->Hero[7] has disallowed int field Coin", Invalid());
        // The hero's fault still stands, yet this one is reported: a view's own fields are checked
        // before its children.
        root.CreateStringField(Crypto.DumbHash("Coin"), "");
        Assert.Equal("Root[5] has disallowed string field Coin", Invalid());
    }

    [Fact]
    public void ValidationCountsChildrenOfSingleTypes()
    {
        for (var i = 0; i < 3; i++) root.CreateResource(Crypto.DumbHash("Item"));
        root.Validate(null);

        for (var i = 0; i < 2; i++) root.CreateResource(Crypto.DumbHash("GoalsBonusStats"));
        Assert.Equal("Root[5] has more than one GoalsBonusStats", Invalid());

        // Takes the place of the first Item. The doubled GoalsBonusStats remains, but the
        // disallowed child at the front is the one named.
        root.ResourceFields[0] = Create("Root", 6);
        Assert.Equal("Root[5] has disallowed resource field Root", Invalid());
    }

    [Fact]
    public void ARootIsNeverEmpty()
    {
        root.CreateIntField(Crypto.DumbHash("Coin"), 1);
        // A Coin alone does not make a Root valid; the tests above pass with the same field once a
        // Hero is present.
        Assert.Equal("Has analytics id set ups changed?", Invalid());
        Assert.Equal(int.MaxValue, ((ICappedResourceParent)root).GetResourceCap(ResourceCapType.Coin));
    }

    [Fact]
    public void ExportsTheSubtreeWithDefaults()
    {
        root.CreateIntField(Crypto.DumbHash("Coin"), 9);
        root.CreateResource(Crypto.DumbHash("Item")).CreateIntField(Crypto.DumbHash("Level"), 3);
        root.CreateResource(Crypto.DumbHash("GoalsBonusStats"));

        var values = root.ToObject();
        // Values that are present come first, and defaults such as AccountFlags0 follow them. Item
        // may repeat, so it becomes a list under a plural key, while GoalsBonusStats is a single
        // dictionary.
        Assert.Equal(["ResourceId", "Coin", "Items", "GoalsBonusStats"], values.Keys.Take(4));
        Assert.Equal((5L, 9), (values["ResourceId"], values["Coin"]));
        Assert.Equal((0, ""), (values["AccountFlags0"], values["MemberName"]));
        var item = Assert.Single(Assert.IsType<List<OrderedDictionary<string, object?>>>(values["Items"]));
        Assert.Equal(3, item["Level"]);
        Assert.IsType<OrderedDictionary<string, object?>>(values["GoalsBonusStats"]);
    }

    string Invalid() => Assert.Throws<InvalidOperationException>(() => root.Validate(null)).Message;

    static WrappedResource Create(string type, long id) =>
        WrappedResource.Create(new Resource(Crypto.DumbHash(type)) { ResourceId = id })!;

    sealed class Hooked : WrappedResource
    {
        readonly string name;
        readonly List<string> log;

        public Hooked(string name, List<string> log)
        {
            this.name = name;
            this.log = log;
            // Hooked does not go through Create, so it supplies its own Resource.
            Resource = new Resource();
        }

        public override void OnAdd(WrappedResource? parentResource) => log.Add("+" + Describe(parentResource));

        public override void OnRemove(WrappedResource? parentResource) => log.Add("-" + Describe(parentResource));

        string Describe(WrappedResource? parent)
        {
            // Fails the test if a hook runs before the owner is set.
            Assert.NotNull(Member);
            return parent is Hooked hooked ? $"{name} of {hooked.name}" : name;
        }
    }
}
