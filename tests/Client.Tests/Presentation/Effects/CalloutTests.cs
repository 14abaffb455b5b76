using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class CalloutTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    /// <summary>Also the second time, when it has closed before.</summary>
    [Theory]
    [InlineData(new[] { 100f, 200f, 300f }, 20, 300)]
    [InlineData(new float[0], 20, 50)]
    public void ACalloutOpensToTheSizeOfTheMatchAndTellsWhenItHasBeenRead(float[] widths, int bonus, float expected)
    {
        var template = new Template<MatchCalloutEffect>("Callout", () =>
        {
            var callout = new MatchCalloutEffect
            {
                Label = Kit.Text(""), EffectCanvasGroup = new CanvasGroup(),
                BonusGemAmountSizes = [.. widths.Select(width => new Vector2(width, 10))],
            };
            _ = new SceneObject("Callout", new RectTransform { SizeDelta = new Vector2(50, 10) })
            {
                callout, callout.EffectCanvasGroup, callout.Label.Object, new PoolableObject(),
            };
            return callout;
        });
        for (var round = 1; round <= 2; round++)
        {
            var (callout, isRead) = (ObjectPoolController.Instantiate(template).GetComponent<MatchCalloutEffect>()!, false);
            callout.BeginPlayEffect("", Color.White, bonus, () => isRead = true);
            bench.Frames(4);
            Assert.Equal((expected, 1, false), (callout.Rectangle!.SizeDelta.X, callout.EffectCanvasGroup.Alpha, isRead));
            bench.Frames(4);
            Assert.Equal((true, true), (isRead, callout.Object.ActiveSelf));
            bench.Frames(4);
            Assert.False(callout.Object.ActiveSelf);
        }
    }

    [Fact]
    public void ACalloutIsNeverNarrowerThanItsText()
    {
        var callout = ObjectPoolController.Instantiate(FlyingTexts.MatchCallout()).GetComponent<MatchCalloutEffect>()!;
        callout.BeginPlayEffect("A word that is far too long for a match of three", Color.White, bonusGemAmount: 0);
        bench.Frames(4);
        Assert.True(callout.Rectangle!.SizeDelta.X > callout.Label.Measure(null).X);
    }

    [Fact]
    public void WordsCalledOutInTheSamePlaceDoNotCoverEachOther()
    {
        var (places, area) = (new CalloutPlaces(), new SceneObject("Area", new RectTransform()).Awaken());
        var boxes = new List<(Vector3 At, Vector2 Size)>();
        for (var i = 0; i < 4; i++)
        {
            var callout = ObjectPoolController.Instantiate(FlyingTexts.MatchCallout()).GetComponent<MatchCalloutEffect>()!;
            callout.Transform.SetParent(area.Transform);
            callout.Transform.LocalPosition = new Vector3(30 * i, 20 * i, 0);
            callout.SetLabel("Three", Color.White);
            places.FindFree(callout, callout.MeasureOpen(i));
            boxes.Add((callout.Transform.LocalPosition, callout.MeasureOpen(i)));
        }
        foreach (var (i, box) in boxes.Index())
            foreach (var other in boxes.Skip(i + 1))
                Assert.True(MathF.Abs(box.At.Y - other.At.Y) >= (box.Size.Y + other.Size.Y) / 2, $"{box} covers {other}");
    }

    [Fact]
    public void WhoeverWaitsForAChestGoesOnWhenTheLidIsUp()
    {
        var chest = new RewardChest { ChestAnimator = new Animator() };
        new SceneObject("Chest") { chest, chest.ChestAnimator }.Awaken();
        var wait = chest.BeginWaitForAnimationToFinish();
        Assert.Equal(wait, chest.BeginWaitForAnimationToFinish());
        bench.Frames(7);
        Assert.True(wait.IsRunning);
        chest.AnimEventOpen();
        Assert.False(wait.IsRunning);
    }
}
