/*
 * Feeds raw bytes to a fake socket through BufferAppend and checks which payloads Recieve hands
 * out. Frames may be cut anywhere and arrive out of order; they come out by id, counted from 1,
 * and Recieve gives null while the next id is missing.
 */
namespace Ostrevan.Game.Tests.Net;

public sealed class SocketTests
{
    readonly FakeSocket socket = new(refuses: false);

    /// <summary>
    /// The length counts the payload only, without the eight bytes of length and id.
    /// </summary>
    static byte[] Frame(uint id, params byte[] payload) =>
        [.. BitConverter.GetBytes(payload.Length), .. BitConverter.GetBytes(id), .. payload];

    string ReceiveAll()
    {
        var texts = new List<string>();
        while (socket.Recieve() is { } blob) texts.Add(Convert.ToHexString(blob.GetBuffer(), 0, blob.GetSize()));
        return string.Join(",", texts);
    }

    [Fact]
    public void FramesAreCutWhereverMessagesEndAndComeInOrder()
    {
        var stream = new[] { Frame(2, 2), Frame(3), Frame(1, 1), Frame(4, 4, 4) }.SelectMany(frame => frame).ToArray();
        foreach (var part in stream.Chunk(3)) socket.BufferAppend(part);
        // The empty text between two commas is frame 3, which has no payload.
        Assert.Equal("01,02,,0404", ReceiveAll());
        Assert.False(socket.GetPending());
    }

    [Fact]
    public void ASixthEarlyFrameClosesTheConnection()
    {
        // Ids 2 to 6 are five early frames, which are kept while 1 is missing; id 7 is the sixth.
        for (uint id = 2; id <= 6; id++) socket.BufferAppend(Frame(id, 1));
        Assert.Null(socket.Recieve());
        Assert.True(socket.GetConnected());
        socket.BufferAppend(Frame(7, 1));
        Assert.Null(socket.Recieve());
        Assert.False(socket.GetConnected());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0x7FFFFFF8)]
    [InlineData(int.MaxValue)]
    [InlineData(33_554_425)]
    public void ImpossibleLengthsBreakTheStreamAtOnce(int length) =>
        Assert.Throws<InvalidOperationException>(() => socket.BufferAppend([.. BitConverter.GetBytes(length), 1, 0, 0, 0]));

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void MillionsOfEmptyFramesTakeNoTime(bool firstComesLast)
    {
        const int Count = 2_000_000;
        var ids = Enumerable.Range(firstComesLast ? 2 : 1, Count - 1).Append(firstComesLast ? 1 : Count);
        socket.BufferAppend([.. ids.SelectMany(id => Frame((uint)id))]);
        var count = 0;
        while (socket.Recieve() != null) count++;
        Assert.Equal(Count, count);
    }
}
