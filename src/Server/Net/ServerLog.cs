using System.Text;

namespace Ostrevan.Server.Net;

/// <summary>What the server has to say. It lies on the disk of the game: when that takes nothing more, the game goes on without
/// it.</summary>
sealed class ServerLog(string path) : TextWriter
{
    readonly StreamWriter file =
        new(new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.ReadWrite, bufferSize: 0)) { AutoFlush = true };

    public override Encoding Encoding => file.Encoding;

    public override void Write(char value) => Try(() => file.Write(value));
    public override void Write(string? value) => Try(() => file.Write(value));
    public override void WriteLine(string? value) => Try(() => file.WriteLine(value));

    protected override void Dispose(bool disposing)
    {
        if (disposing) Try(file.Dispose);
        base.Dispose(disposing);
    }

    static void Try(Action write)
    {
        try
        {
            write();
        }
        catch (IOException)
        {
            // There is nowhere to tell it.
        }
    }
}
