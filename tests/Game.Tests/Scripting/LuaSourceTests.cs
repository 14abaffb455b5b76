/*
 * Covers both directions between C# objects and Lua tables: LuaReader fills members from a table,
 * and LuaWriter turns an object into Lua source. Read runs a table expression on the fixture's
 * machine and copies it into a new Sample, and Write produces such an expression, so one can feed
 * the other. Sample has a member for each supported shape under test, while Foe and Blow nest
 * dictionaries, lists and arrays. Samples are compared member by member, since the class defines
 * no equality of its own.
 */
using System.Drawing;
using System.Numerics;
using System.Reflection;
using Lua;
using LuaFramework;
using Paint = System.Drawing.Color;

namespace Ostrevan.Game.Tests.Scripting;

/// <summary>Objects read from Lua tables and written as Lua source.</summary>
public sealed class LuaSourceTests : ScriptFixture
{
    /// <summary>
    /// NonPublic is what lets the reader reach the internal field Raw.
    /// </summary>
    const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    sealed class Sample
    {
        /// <summary>
        /// Starting at 9 tells a member that was passed over from one that was set to 0.
        /// </summary>
        public int Number { get; set; } = 9;
        public byte Small { get; set; }
        public bool Truth { get; set; }
        public string? Text { get; set; }
        public GemColor Color { get; set; }
        public Vector2 Place { get; set; }
        public RectangleF Area { get; set; }
        public Paint Paint { get; set; }
        public int[]? List { get; set; }
        public int[,]? Grid { get; set; }
        public Dictionary<string, int>? Map { get; set; }
        public Sample? Inner { get; set; }
        /// <summary>
        /// Takes the Lua value as it is, without conversion.
        /// </summary>
        internal LuaValue Raw;
    }

    Sample Read(string table)
    {
        var sample = new Sample();
        // The added return makes the chunk hand back the table literal.
        LuaReader.ReadClassData(sample, Run("return " + table), Members);
        return sample;
    }

    static string Write<T>(T value, bool multiline = false)
    {
        using var writer = new LuaWriter();
        writer.WriteObject(value, multiline);
        return writer.ToString();
    }

    /// <summary>
    /// Here the string '7' is not parsed and gives 0, and true gives 1. Names must match in case,
    /// so number leaves the 9 alone, and unknown names are ignored.
    /// </summary>
    [Theory]
    [InlineData("{ Number = -2.9 }", -2)]
    [InlineData("{ Number = true }", 1)]
    [InlineData("{ Number = '7' }", 0)]
    [InlineData("{ number = 7, Other = 8 }", 9)]
    public void NumbersAreCutOffAndOtherNamesPassedOver(string table, int expected) =>
        Assert.Equal(expected, Read(table).Number);

    [Fact]
    public void EveryShapeOfTableFindsItsMember()
    {
        var sample = Read(
            """
            { Small = 300, Truth = 2, Text = 'x', Color = 'Red', Place = { 1, 2.5 }, Area = { 1, 2, 3 },
              Paint = { 0.5, 300, -1 }, List = { 10, 20, named = 30 },
              Grid = { { 1, 2 }, { 3, 4, 5 } }, Map = { a = 1, b = 2, [3] = 4 }, Inner = { Number = 4 }, Raw = 5 }
            """);

        // Small wraps at 256, so 300 becomes 44, and a Truth of 2 counts as true.
        Assert.Equal((44, true, "x", GemColor.Red), (sample.Small, sample.Truth, sample.Text, sample.Color));
        Assert.Equal(new Vector2(1, 2.5f), sample.Place);
        // The missing fourth number is left at 0.
        Assert.Equal(new RectangleF(1, 2, 3, 0), sample.Area);
        // Three numbers are red, green and blue with full alpha. Each is cut to a byte: 0.5 to 0,
        // 300 to 44, -1 to 255.
        Assert.Equal(Paint.FromArgb(255, 0, 44, 255), sample.Paint);
        // A named entry still joins the list, after the numbered ones.
        Assert.Equal([10, 20, 30], sample.List!);
        // The longest row sets the width, and shorter rows are filled with 0.
        Assert.Equal(new[,] { { 1, 2, 0 }, { 3, 4, 5 } }, sample.Grid);
        // The entry under the number 3 is left out, because the keys of Map are strings.
        Assert.Equal(["a", "b"], sample.Map!.Keys);
        Assert.Equal(4, sample.Inner!.Number);
        Assert.Equal(5, sample.Raw.ToRoundedInt());
    }

    /// <summary>
    /// Unknown names are skipped, but an entry without a name, or one whose value cannot become the
    /// member's type, must fail.
    /// </summary>
    [Theory]
    [InlineData("{ 5 }")]
    [InlineData("{ Color = 'Pink' }")]
    [InlineData("{ Place = { 'a' } }")]
    [InlineData("{ Text = function() end }")]
    public void AnEntryThatDoesNotFitFailsTheRead(string table) => Assert.ThrowsAny<Exception>(() => Read(table));

    [Fact]
    public void AnOwnReaderGoesBeforeTheUsualOne()
    {
        LuaReader.AddCustomReader(typeof(Half), value => (Half)value.ToFloat());
        try
        {
            Assert.Equal((Half)1.5f, LuaReader.Read<Half>((LuaValue)1.5));
        }
        finally
        {
            // Readers are registered on the static LuaReader, so one left behind would reach other
            // tests.
            LuaReader.RemoveCustomReader(typeof(Half));
        }
    }

    [Fact]
    public void WhatIsWrittenReadsBackTheSame()
    {
        // Awkward values on purpose. In Text a zero character is followed by the digit 7, which a
        // short escape would merge into one character. Among the keys, 2x, my key and the keyword
        // end cannot stand as bare names, and the one with a quote and a bracket would close its
        // string early and run as code unless escaped.
        var sample = new Sample
        {
            Number = -3, Text = "a\"b\\c\n\u0001'\07\0", Color = GemColor.Purple, Place = new Vector2(0.1f, 2),
            Area = new RectangleF(1, 2, 3, 4.5f), Paint = Paint.FromArgb(1, 2, 3, 4),
            List = [1, 2], Grid = new[,] { { 1, 2 }, { 3, 4 } },
            Map = new()
            {
                ["name"] = 1, ["2x"] = 2, ["my key"] = 3, ["end"] = 4, ["\"] = os.exit() --"] = 5, ["n\n"] = 6,
            },
            Inner = new Sample { Truth = true },
        };

        // Line breaks and tabs must not change what is read, so both layouts are tried.
        foreach (var multiline in (bool[])[false, true])
        {
            var copy = Read(Write(sample, multiline));

            Assert.Equal((sample.Number, sample.Text, sample.Color), (copy.Number, copy.Text, copy.Color));
            Assert.Equal((sample.Place, sample.Area, sample.Paint), (copy.Place, copy.Area, copy.Paint));
            Assert.Equal(sample.List, copy.List);
            Assert.Equal(sample.Grid, copy.Grid);
            Assert.Equal(sample.Map, copy.Map);
            Assert.True(copy.Inner!.Truth);
        }
    }

    sealed class Foe
    {
        public int Health { get; set; }
        public bool Flies { get; set; }
        public decimal Price { get; set; }
        public Dictionary<string, Blow>? Blows { get; set; }
        public Dictionary<string, List<int[]>>? Waves { get; set; }
    }

    sealed class Blow
    {
        public float Cooldown { get; set; }
        public int Power { get; set; }
    }

    /// <summary>As a script that defines things by calling what its host gives it.</summary>
    [Fact]
    public void AWrittenCallDefinesTheSameObjectsAgain()
    {
        // The text must begin with the table's brace, because Define puts it right after a
        // function name, where Lua takes a table literal as the only argument.
        var foes = Define("{ bat = { Health = 5, Flies = true, Blows = { bite = { Power = 2, Cooldown = 1.5 } } }, "
            + "goose = { Health = 30, Price = 0.1, Waves = { first = { { 1, 2 }, { 3 } } } } }");
        using var writer = new LuaWriter();
        writer.WriteObject(foes, multiline: true);
        var again = Define(writer.ToString());

        // Sorted first, as Lua promises no order when a table is walked.
        Assert.Equal(["bat", "goose"], again.Keys.Order());
        // Waves was null when written and must come back null, not as an empty dictionary.
        Assert.Equal((5, true, null), (again["bat"].Health, again["bat"].Flies, again["bat"].Waves));
        Assert.Equal((2, 1.5f), (again["bat"].Blows!["bite"].Power, again["bat"].Blows!["bite"].Cooldown));
        // Price passes through a Lua number and still returns as exactly 0.1.
        Assert.Equal((0.1m, null), (again["goose"].Price, again["goose"].Blows));
        Assert.Equal([[1, 2], [3]], again["goose"].Waves!["first"]);

        // Runs a chunk whose local function stores the table it is called with, then reads that
        // table into foes.
        Dictionary<string, Foe> Define(string table) =>
            LuaReader.Read<Dictionary<string, Foe>>(
                Run($"local defined\nlocal function define(foes) defined = foes end\ndefine{table}\nreturn defined"))!;
    }

    [Fact]
    public void CommasAndLineBreaksStandWhereReadersExpectThem()
    {
        var newLine = Environment.NewLine;

        Assert.Equal("{1, 2, 3}", Write((int[])[1, 2, 3]));
        // A List ends with a comma where an array does not, and dictionaries follow the List.
        Assert.Equal("{1, 2, 3, }", Write<List<int>>([1, 2, 3]));
        Assert.Equal("{name = 1, [\"2x\"] = 2, }", Write(new Dictionary<string, int> { ["name"] = 1, ["2x"] = 2 }));
        Assert.Equal($"{{{newLine}\t[3] = true, {newLine}}}", Write(new Dictionary<int, bool> { [3] = true }, true));
        // A vector stays on one line even when line breaks are asked for.
        Assert.Equal("{1, 2}", Write(new Vector2(1, 2), true));
    }

    sealed class Marked
    {
        [LuaSerializable] public string Kept { get; set; } = "yes";
        public string Dropped { get; set; } = "no";
    }

    [Fact]
    public void OnlyMarkedPropertiesAreWrittenWhenAsked()
    {
        using var writer = new LuaWriter();
        // Must be set before WriteObject. Dropped holds a value, so its absence comes from the
        // missing mark and not from null.
        writer.SetRequiredAttribute(typeof(LuaSerializableAttribute));

        writer.WriteObject(new Marked());

        Assert.Equal("{Kept = \"yes\", }", writer.ToString());
    }
}
