/*
 * Sets a blob back to its start and returns the same blob, so that calls can be chained.
 */
namespace Ostrevan.Client.Tests.Net;

static class BlobReading
{
    public static Blob Rewound(this Blob blob)
    {
        blob.SetOffset(0);
        return blob;
    }
}
