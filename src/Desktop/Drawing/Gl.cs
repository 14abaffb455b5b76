using System.Numerics;
using System.Runtime.InteropServices;
using unsafe AreaSetter = delegate* unmanaged<int, int, int, int, void>;
using unsafe Binding = delegate* unmanaged<uint, uint, void>;
using unsafe Command = delegate* unmanaged<uint, void>;
using unsafe FloatSetter = delegate* unmanaged<int, int, float*, void>;
using unsafe LogReader = delegate* unmanaged<uint, int, int*, byte*, void>;
using unsafe Naming = delegate* unmanaged<int, uint*, void>;
using unsafe PixelWriter = delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>;
using unsafe Question = delegate* unmanaged<uint, uint, int*, void>;

namespace Ostrevan.Desktop.Drawing;

/// <summary>What the game needs of OpenGL 3.3. The graphics driver tells where its functions are once there is a window.</summary>
static unsafe class Gl
{
    public const int VertexStage = 0x8B31, FragmentStage = 0x8B30;
    public const uint VendorText = 0x1F00, RendererText = 0x1F01, VersionText = 0x1F02;
    public const uint LargestTextureNumber = 0x0D33, MostSamplesNumber = 0x8D57;
    /// <summary>Sides of a surface.</summary>
    public const uint Front = 0x0404, Back = 0x0405;

    const uint Texture2D = 0x0DE1, FirstTextureSlot = 0x84C0, Rgba = 0x1908, Rgba8 = 0x8058, Rgba16Float = 0x881A;
    const uint Depth = 0x1902, Depth24 = 0x81A6;
    const uint Byte = 0x1401, Short = 0x1403, Float = 0x1406, HalfFloat = 0x140B;
    const uint MagnifyingFilter = 0x2800, ShrinkingFilter = 0x2801, WrapAcross = 0x2802, WrapDown = 0x2803;
    const int Nearest = 0x2600, Linear = 0x2601, Repeated = 0x2901, Clamped = 0x812F;
    const uint Vertices = 0x8892, Indices = 0x8893, StaticUse = 0x88E4, DynamicUse = 0x88E8;
    const uint Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, IsComplete = 0x8CD5;
    const uint Nothing = 0, ColorPlace = 0x8CE0, DepthPlace = 0x8D00, Renderbuffer = 0x8D41, ColorBit = 0x4000, DepthBit = 0x100;
    const uint CullFaces = 0x0B44, DepthTest = 0x0B71, Blend = 0x0BE2, ScissorTest = 0x0C11;
    const uint LessOrEqual = 0x0203, One = 1, OneMinusAlpha = 0x0303, Triangles = 4;
    const uint CompileStatus = 0x8B81, LinkStatus = 0x8B82, PackAlignment = 0x0D05, UnpackAlignment = 0x0CF5;

    static readonly Command enable = (Command)Find("glEnable"u8);
    static readonly Command disable = (Command)Find("glDisable"u8);
    static readonly Command depthFunction = (Command)Find("glDepthFunc"u8);
    static readonly delegate* unmanaged<byte, void> depthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask"u8);
    static readonly Binding blendFunction = (Binding)Find("glBlendFunc"u8);
    static readonly Command cullFace = (Command)Find("glCullFace"u8);
    static readonly delegate* unmanaged<byte, byte, byte, byte, void> colorMask =
        (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask"u8);
    static readonly delegate* unmanaged<float, float, float, float, void> clearColor =
        (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor"u8);
    static readonly Command clear = (Command)Find("glClear"u8);
    static readonly AreaSetter viewport = (AreaSetter)Find("glViewport"u8);
    static readonly AreaSetter scissor = (AreaSetter)Find("glScissor"u8);
    static readonly delegate* unmanaged<uint, nint> getText = (delegate* unmanaged<uint, nint>)Find("glGetString"u8);
    static readonly delegate* unmanaged<uint, int*, void> getNumber = (delegate* unmanaged<uint, int*, void>)Find("glGetIntegerv"u8);
    static readonly delegate* unmanaged<uint, int, void> setAlignment = (delegate* unmanaged<uint, int, void>)Find("glPixelStorei"u8);
    static readonly delegate* unmanaged<int, int, int, int, uint, uint, void*, void> readPixels =
        (delegate* unmanaged<int, int, int, int, uint, uint, void*, void>)Find("glReadPixels"u8);

    static readonly Naming createTextures = (Naming)Find("glGenTextures"u8);
    static readonly Naming deleteTextures = (Naming)Find("glDeleteTextures"u8);
    static readonly Command chooseSlot = (Command)Find("glActiveTexture"u8);
    static readonly Binding bindTexture = (Binding)Find("glBindTexture"u8);
    static readonly delegate* unmanaged<uint, uint, int, void> setTexture =
        (delegate* unmanaged<uint, uint, int, void>)Find("glTexParameteri"u8);
    static readonly PixelWriter fillTexture = (PixelWriter)Find("glTexImage2D"u8);
    static readonly PixelWriter updateTexture = (PixelWriter)Find("glTexSubImage2D"u8);

    static readonly Naming createArrays = (Naming)Find("glGenVertexArrays"u8);
    static readonly Naming deleteArrays = (Naming)Find("glDeleteVertexArrays"u8);
    static readonly Command bindArray = (Command)Find("glBindVertexArray"u8);
    static readonly Naming createBuffers = (Naming)Find("glGenBuffers"u8);
    static readonly Naming deleteBuffers = (Naming)Find("glDeleteBuffers"u8);
    static readonly Binding bindBuffer = (Binding)Find("glBindBuffer"u8);
    static readonly delegate* unmanaged<uint, nint, void*, uint, void> fillBuffer =
        (delegate* unmanaged<uint, nint, void*, uint, void>)Find("glBufferData"u8);
    static readonly delegate* unmanaged<uint, nint, nint, void*, void> updateBuffer =
        (delegate* unmanaged<uint, nint, nint, void*, void>)Find("glBufferSubData"u8);
    static readonly Command enableAttribute = (Command)Find("glEnableVertexAttribArray"u8);
    static readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> describeAttribute =
        (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Find("glVertexAttribPointer"u8);
    static readonly delegate* unmanaged<uint, int, uint, nint, void> drawElements =
        (delegate* unmanaged<uint, int, uint, nint, void>)Find("glDrawElements"u8);

    static readonly Naming createFramebuffers = (Naming)Find("glGenFramebuffers"u8);
    static readonly Naming deleteFramebuffers = (Naming)Find("glDeleteFramebuffers"u8);
    static readonly Binding bindFramebuffer = (Binding)Find("glBindFramebuffer"u8);
    static readonly delegate* unmanaged<uint, uint> checkFramebuffer = (delegate* unmanaged<uint, uint>)Find("glCheckFramebufferStatus"u8);
    static readonly delegate* unmanaged<uint, uint, uint, uint, int, void> attachTexture =
        (delegate* unmanaged<uint, uint, uint, uint, int, void>)Find("glFramebufferTexture2D"u8);
    static readonly delegate* unmanaged<uint, uint, uint, uint, void> attachRenderbuffer =
        (delegate* unmanaged<uint, uint, uint, uint, void>)Find("glFramebufferRenderbuffer"u8);
    static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> copyPixels =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Find("glBlitFramebuffer"u8);
    static readonly Command chooseDrawn = (Command)Find("glDrawBuffer"u8);
    static readonly Command chooseRead = (Command)Find("glReadBuffer"u8);
    static readonly Naming createRenderbuffers = (Naming)Find("glGenRenderbuffers"u8);
    static readonly Naming deleteRenderbuffers = (Naming)Find("glDeleteRenderbuffers"u8);
    static readonly Binding bindRenderbuffer = (Binding)Find("glBindRenderbuffer"u8);
    static readonly delegate* unmanaged<uint, int, uint, int, int, void> reserveRenderbuffer =
        (delegate* unmanaged<uint, int, uint, int, int, void>)Find("glRenderbufferStorageMultisample"u8);

    static readonly delegate* unmanaged<uint, uint> createShader = (delegate* unmanaged<uint, uint>)Find("glCreateShader"u8);
    static readonly Command deleteShader = (Command)Find("glDeleteShader"u8);
    static readonly delegate* unmanaged<uint, int, byte**, int*, void> setSource =
        (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource"u8);
    static readonly Command compileShader = (Command)Find("glCompileShader"u8);
    static readonly Question askShader = (Question)Find("glGetShaderiv"u8);
    static readonly LogReader getShaderLog = (LogReader)Find("glGetShaderInfoLog"u8);
    static readonly delegate* unmanaged<uint> createProgram = (delegate* unmanaged<uint>)Find("glCreateProgram"u8);
    static readonly Command deleteProgram = (Command)Find("glDeleteProgram"u8);
    static readonly Binding attachShader = (Binding)Find("glAttachShader"u8);
    static readonly delegate* unmanaged<uint, uint, byte*, void> nameAttribute =
        (delegate* unmanaged<uint, uint, byte*, void>)Find("glBindAttribLocation"u8);
    static readonly Command linkProgram = (Command)Find("glLinkProgram"u8);
    static readonly Question askProgram = (Question)Find("glGetProgramiv"u8);
    static readonly LogReader getProgramLog = (LogReader)Find("glGetProgramInfoLog"u8);
    static readonly Command useProgram = (Command)Find("glUseProgram"u8);
    static readonly delegate* unmanaged<uint, byte*, int> findUniform =
        (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation"u8);
    static readonly delegate* unmanaged<int, int, void> setInteger = (delegate* unmanaged<int, int, void>)Find("glUniform1i"u8);
    static readonly FloatSetter setFloats1 = (FloatSetter)Find("glUniform1fv"u8);
    static readonly FloatSetter setFloats2 = (FloatSetter)Find("glUniform2fv"u8);
    static readonly FloatSetter setFloats3 = (FloatSetter)Find("glUniform3fv"u8);
    static readonly FloatSetter setFloats4 = (FloatSetter)Find("glUniform4fv"u8);
    static readonly delegate* unmanaged<int, int, byte, float*, void> setMatrix =
        (delegate* unmanaged<int, int, byte, float*, void>)Find("glUniformMatrix4fv"u8);

    /// <summary>What holds for all that is drawn.</summary>
    public static void Begin()
    {
        depthFunction(LessOrEqual);
        // Colours come multiplied with their alpha.
        blendFunction(One, OneMinusAlpha);
        enable(Blend);
        setAlignment(PackAlignment, 1);
        setAlignment(UnpackAlignment, 1);
    }

    public static string Read(uint text) => Marshal.PtrToStringUTF8(getText(text)) ?? "";

    public static int ReadNumber(uint which)
    {
        var number = 0;
        getNumber(which, &number);
        return number;
    }

    public static void EnableDepthTest() => enable(DepthTest);
    public static void DisableDepthTest() => disable(DepthTest);
    public static void EnableDepthMask() => depthMask(1);
    public static void DisableDepthMask() => depthMask(0);
    public static void EnableColorBlend() => enable(Blend);
    public static void DisableColorBlend() => disable(Blend);
    public static void EnableScissorTest() => enable(ScissorTest);
    public static void DisableScissorTest() => disable(ScissorTest);
    public static void EnableBackfaceCulling() => enable(CullFaces);
    public static void DisableBackfaceCulling() => disable(CullFaces);
    public static void SetCullFace(uint side) => cullFace(side);
    public static void Viewport(int x, int y, int width, int height) => viewport(x, y, width, height);
    public static void Scissor(int x, int y, int width, int height) => scissor(x, y, width, height);
    public static void ColorMask(bool r, bool g, bool b, bool a) => colorMask(Bit(r), Bit(g), Bit(b), Bit(a));
    public static void ClearColor(float r, float g, float b, float a) => clearColor(r, g, b, a);
    public static void ClearScreenBuffers() => clear(ColorBit | DepthBit);

    /// <summary>From the window, the lowest row first.</summary>
    public static void ReadPixels(int width, int height, void* pixels) => readPixels(0, 0, width, height, Rgba, Byte, pixels);

    /// <summary>One that is smooth when stretched and does not bleed over its edges.</summary>
    /// <param name="isBright">Leaves room for more light than a screen can show.</param>
    public static uint LoadTexture(void* pixels, int width, int height, bool isBright = false)
    {
        var id = CreateTexture(Linear);
        fillTexture(Texture2D, 0, (int)(isBright ? Rgba16Float : Rgba8), width, height, 0, Rgba, isBright ? HalfFloat : Byte, pixels);
        return id;
    }

    public static uint LoadDepthTexture(int width, int height)
    {
        var id = CreateTexture(Nearest);
        fillTexture(Texture2D, 0, (int)Depth24, width, height, 0, Depth, Float, null);
        return id;
    }

    public static void UpdateTexture(uint id, int width, int height, void* pixels)
    {
        bindTexture(Texture2D, id);
        updateTexture(Texture2D, 0, 0, 0, width, height, Rgba, Byte, pixels);
    }

    public static void RepeatTexture(uint id)
    {
        bindTexture(Texture2D, id);
        setTexture(Texture2D, WrapAcross, Repeated);
        setTexture(Texture2D, WrapDown, Repeated);
    }

    public static void UnloadTexture(uint id) => deleteTextures(1, &id);
    public static void ActiveTextureSlot(int slot) => chooseSlot(FirstTextureSlot + (uint)slot);
    public static void EnableTexture(uint id) => bindTexture(Texture2D, id);

    public static uint LoadVertexArray() => Create(createArrays);
    public static void UnloadVertexArray(uint id) => deleteArrays(1, &id);
    public static void EnableVertexArray(uint id) => bindArray(id);
    public static void DisableVertexArray() => bindArray(0);

    /// <param name="changes">Often, so that the card keeps it at hand.</param>
    public static uint LoadVertexBuffer(int size, bool changes) => LoadBuffer(Vertices, null, size, changes);
    public static uint LoadIndexBuffer(void* indices, int size, bool changes) => LoadBuffer(Indices, indices, size, changes);
    public static void UpdateVertexBuffer(uint id, void* data, int size) => UpdateBuffer(Vertices, id, data, size);
    public static void UpdateIndexBuffer(uint id, void* data, int size) => UpdateBuffer(Indices, id, data, size);
    public static void UnloadBuffer(uint id) => deleteBuffers(1, &id);

    public static void DescribeFloats(uint place, int count, int stride, int offset) => Describe(place, count, Float, 0, stride, offset);
    /// <summary>From 0 to 255, which the shader gets as 0 to 1.</summary>
    public static void DescribeBytes(uint place, int count, int stride, int offset) => Describe(place, count, Byte, 1, stride, offset);

    /// <summary>Triangles, by indices of 16 bits.</summary>
    public static void DrawElements(int first, int count) => drawElements(Triangles, count, Short, first * sizeof(ushort));

    public static uint LoadFramebuffer() => Create(createFramebuffers);
    public static void UnloadFramebuffer(uint id) => deleteFramebuffers(1, &id);
    public static void EnableFramebuffer(uint id) => bindFramebuffer(Framebuffer, id);
    public static void DisableFramebuffer() => bindFramebuffer(Framebuffer, 0);
    /// <summary>Whether the card can draw into the one that is enabled.</summary>
    public static bool IsFramebufferComplete() => checkFramebuffer(Framebuffer) == IsComplete;
    public static void AttachTexture(uint id) => attachTexture(Framebuffer, ColorPlace, Texture2D, id, 0);

    /// <summary>For one without colours, which a card that knows no newer OpenGL takes only when it is told so.</summary>
    public static void AttachDepthTexture(uint id)
    {
        attachTexture(Framebuffer, DepthPlace, Texture2D, id, 0);
        chooseDrawn(Nothing);
        chooseRead(Nothing);
    }

    public static void AttachColor(uint renderbuffer) => attachRenderbuffer(Framebuffer, ColorPlace, Renderbuffer, renderbuffer);
    public static void AttachDepth(uint renderbuffer) => attachRenderbuffer(Framebuffer, DepthPlace, Renderbuffer, renderbuffer);

    /// <summary>Copies a picture, its samples mixed.</summary>
    public static void CopyPixels(uint from, uint to, int width, int height)
    {
        bindFramebuffer(ReadFramebuffer, from);
        bindFramebuffer(DrawFramebuffer, to);
        copyPixels(0, 0, width, height, 0, 0, width, height, ColorBit, Nearest);
        DisableFramebuffer();
    }

    /// <param name="samples">Of each pixel; 0 for a plain one.</param>
    public static uint LoadColorBuffer(int width, int height, bool isBright, int samples) =>
        LoadRenderbuffer(isBright ? Rgba16Float : Rgba8, width, height, samples);
    public static uint LoadDepthBuffer(int width, int height, int samples) => LoadRenderbuffer(Depth24, width, height, samples);
    public static void UnloadRenderbuffer(uint id) => deleteRenderbuffers(1, &id);

    /// <param name="fault">What the driver says when it returns 0.</param>
    public static uint CompileShader(string source, int stage, out string fault)
    {
        var id = createShader((uint)stage);
        var text = (byte*)Marshal.StringToCoTaskMemUTF8(source);
        setSource(id, 1, &text, null);
        Marshal.FreeCoTaskMem((nint)text);
        compileShader(id);
        fault = ReadFault(id, CompileStatus, askShader, getShaderLog);
        if (fault == "") return id;
        deleteShader(id);
        return 0;
    }

    /// <param name="attributes">The names of the vertex shader's inputs, in the order of their places.</param>
    /// <param name="fault">What the driver says when it returns 0.</param>
    public static uint LinkProgram(uint vertex, uint fragment, ReadOnlySpan<string> attributes, out string fault)
    {
        var id = createProgram();
        attachShader(id, vertex);
        attachShader(id, fragment);
        for (var place = 0; place < attributes.Length; place++)
        {
            var name = Marshal.StringToCoTaskMemUTF8(attributes[place]);
            nameAttribute(id, (uint)place, (byte*)name);
            Marshal.FreeCoTaskMem(name);
        }
        linkProgram(id);
        deleteShader(vertex);
        deleteShader(fragment);
        fault = ReadFault(id, LinkStatus, askProgram, getProgramLog);
        if (fault == "") return id;
        deleteProgram(id);
        return 0;
    }

    public static void EnableShader(uint id) => useProgram(id);
    public static void DisableShader() => useProgram(0);

    /// <summary>−1 for one that the program doesn't use, which may be set nevertheless.</summary>
    public static int FindUniform(uint program, string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        var place = findUniform(program, (byte*)text);
        Marshal.FreeCoTaskMem(text);
        return place;
    }

    public static void SetUniform(int place, int value) => setInteger(place, value);
    public static void SetUniform(int place, float value) => setFloats1(place, 1, &value);
    public static void SetUniform(int place, Vector2 value) => setFloats2(place, 1, &value.X);
    public static void SetUniform(int place, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* start = values) setFloats3(place, values.Length, (float*)start);
    }

    public static void SetUniform(int place, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* start = values) setFloats4(place, values.Length, (float*)start);
    }

    /// <summary>Row by row, as a matrix for row vectors lies in memory, is column by column for GLSL's vectors.</summary>
    public static void SetUniform(int place, in Matrix4x4 value)
    {
        fixed (Matrix4x4* start = &value) setMatrix(place, 1, 0, (float*)start);
    }

    static uint CreateTexture(int filter)
    {
        var id = Create(createTextures);
        bindTexture(Texture2D, id);
        setTexture(Texture2D, ShrinkingFilter, filter);
        setTexture(Texture2D, MagnifyingFilter, filter);
        setTexture(Texture2D, WrapAcross, Clamped);
        setTexture(Texture2D, WrapDown, Clamped);
        return id;
    }

    static uint LoadBuffer(uint kind, void* data, int size, bool changes)
    {
        var id = Create(createBuffers);
        bindBuffer(kind, id);
        fillBuffer(kind, size, data, changes ? DynamicUse : StaticUse);
        return id;
    }

    static void UpdateBuffer(uint kind, uint id, void* data, int size)
    {
        bindBuffer(kind, id);
        updateBuffer(kind, 0, size, data);
    }

    static void Describe(uint place, int count, uint type, byte isShare, int stride, int offset)
    {
        describeAttribute(place, count, type, isShare, stride, offset);
        enableAttribute(place);
    }

    static uint LoadRenderbuffer(uint format, int width, int height, int samples)
    {
        var id = Create(createRenderbuffers);
        bindRenderbuffer(Renderbuffer, id);
        reserveRenderbuffer(Renderbuffer, samples, format, width, height);
        return id;
    }

    static uint Create(Naming create)
    {
        uint id;
        create(1, &id);
        return id;
    }

    static string ReadFault(uint id, uint status, Question ask, LogReader getLog)
    {
        int isGood, length;
        ask(id, status, &isGood);
        if (isGood != 0) return "";
        var text = stackalloc byte[1024];
        getLog(id, 1024, &length, text);
        return length > 0 ? Marshal.PtrToStringUTF8((nint)text, length).Trim() : "The graphics driver does not say why.";
    }

    static byte Bit(bool value) => value ? (byte)1 : (byte)0;

    static nint Find(ReadOnlySpan<byte> name)
    {
        fixed (byte* start = name) return SDL_GL_GetProcAddress(start);
    }
}
