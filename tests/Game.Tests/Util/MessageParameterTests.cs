using Parameters = Ostrevan.MessageUtility.ParameterizedMessageVariables;

namespace Ostrevan.Game.Tests.Util;

[Collection(GameServicesCollection.Name)]
public class MessageParameterTests
{
    [Fact]
    public void OnlyWhatDiffersFromItsDefaultIsWritten()
    {
        const string Text = "[FULL]|DeepLink+menu0=Inventory&data0=Gear";
        var overflow = new Parameters { Message = "[FULL]", DeepLink = "menu0=Inventory&data0=Gear" };
        Assert.Equal(Text, overflow.ConvertToParameterString());

        var read = new Parameters(Text);
        Assert.Equal(
            ("[FULL]", "menu0=Inventory&data0=Gear", "[TAKE_ME_THERE_HEADER]", "[OKAY]"),
            (read.Message, read.DeepLink, read.Button1Text, read.Button0Text));
        Assert.Equal(
            "|ForceEnableInput+False|Tag+x",
            new Parameters { ForceEnableInput = false, Tag = "x" }.ConvertToParameterString());
    }

    [Theory]
    [InlineData("Hello|Button1Text+[NO]|URL+a")]
    [InlineData("Hello|URL+a|Button1Text+[NO]")]
    public void AGivenButtonTextWinsOverThatOfTheLink(string text)
    {
        var read = new Parameters(text);
        Assert.Equal(("Hello", "[NO]", "a"), (read.Message, read.Button1Text, read.URL));
    }

    [Fact]
    public void OptionsAreFoundInsideTheirNames()
    {
        var read = new Parameters("Hello|myButton0TextX+[YES]|tag+x|Button1Text+a+b|ForceEnableInput+untrue");
        Assert.Equal(("[YES]", "x", null, true), (read.Button0Text, read.Tag, read.Button1Text, read.ForceEnableInput));
    }

    [Fact]
    public void AcceptingFollowsTheLink()
    {
        var links = new RecordedLinks();
        GameServices.Links = links;
        var message = new Parameters("Hello|DeepLink+menu0=Shop");
        message.ResultsDelegate!(false);
        message.ResultsDelegate(true);
        GameServices.Links = new NoLinks();
        Assert.Equal(["menu0=Shop"], links.Followed);
    }

    sealed class RecordedLinks : ILinks
    {
        public List<string> Followed { get; } = [];

        public void FollowDeepLink(string deepLink) => Followed.Add(deepLink);

        public void ConfirmAndOpenUrl(string url, string dialogHeader, string dialogBody) => Followed.Add(url);
    }
}
