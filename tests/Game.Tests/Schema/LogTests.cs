#undef LOGGING
using System.Numerics;

namespace Ostrevan.Game.Tests.Schema;

[Collection(GameServicesCollection.Name)]
public sealed class LogTests : IDisposable
{
    readonly ILog before = GameServices.Log;
    readonly Recorder recorder = new();

    public LogTests() => GameServices.Log = recorder;

    public void Dispose() => GameServices.Log = before;

    // This file is compiled without the logging switch.
    [Fact]
    public void OnlyErrorsOutliveTheLoggingSwitch()
    {
        var evaluated = 0;
        Debug.Log(++evaluated);
        Debug.LogWarningFormat("{0}", ++evaluated);
        Debug.Assert(false, "unseen");
        Debug.LogErrorFormat("{0:0.0}", 1.5);
        Debug.LogException(new InvalidOperationException("broken"), this);

        Assert.Equal(0, evaluated);
        Assert.Equal([(LogType.Error, "1.5"), (LogType.Exception, "broken")], recorder.Entries);
    }

    [Fact]
    public void TheContextMayStandBeforeTheMessageToo()
    {
        var broken = new InvalidOperationException("broken");
        Debug.LogError("lost", this);
        Debug.LogError(this, "lost");
        Debug.LogErrorFormat(this, "{0} {1}", "lost", 2);
        Debug.LogException(broken, this);
        Debug.LogException(this, broken);

        (LogType, string)[] expected =
        [
            (LogType.Error, "lost"), (LogType.Error, "lost"), (LogType.Error, "lost 2"), (LogType.Exception, "broken"),
            (LogType.Exception, "broken"),
        ];
        Assert.Equal(expected, recorder.Entries);
        Assert.All(recorder.Contexts, context => Assert.Same(this, context));
    }

    sealed class Recorder : ILog
    {
        public List<(LogType, string)> Entries { get; } = [];
        public List<object?> Contexts { get; } = [];
        public bool IsDebugBuild => false;

        public void Write(LogType type, LogOption option, object? message, object? context)
        {
            Entries.Add((type, message is Exception error ? error.Message : $"{message}"));
            Contexts.Add(context);
        }

        public void DrawLine(Vector3 start, Vector3 end, Vector4 colour, float seconds) { }

        public void Break() { }
    }
}
