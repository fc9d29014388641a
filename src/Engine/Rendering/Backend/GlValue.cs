namespace Vuro.Engine;

/// <summary>OpenGL's names for what is set, asked and answered.</summary>
internal enum GlValue : uint
{
    NoError = 0, InvalidEnum = 0x500, InvalidValue = 0x501, InvalidOperation = 0x502, OutOfMemory = 0x505, InvalidFramebufferOperation = 0x506,

    // About the driver
    Renderer = 0x1F01, Version = 0x1F02, Extensions = 0x1F03, NumExtensions = 0x821D, MaxTextureSize = 0x0D33, TotalMemoryInKilobytes = 0x9048,

    // What can be switched on
    Blend = 0x0BE2, DepthClamp = 0x864F, ScissorTest = 0x0C11, StencilTest = 0x0B90,

    // How colours and stencils reach the target
    Zero = 0, One = 1, SrcAlpha = 0x302, OneMinusSrcAlpha = 0x303, ConstantAlpha = 0x8003, OneMinusConstantAlpha = 0x8004,
    FuncAdd = 0x8006, Min = 0x8007,
    Equal = 0x202, Always = 0x207, Keep = 0x1E00, Invert = 0x150A,

    // Targets
    Framebuffer = 0x8D40, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41,
    ColorAttachment0 = 0x8CE0, DepthStencilAttachment = 0x821A,
    ColorBufferBit = 0x4000, StencilBufferBit = 0x400,

    // Textures
    Texture2D = 0x0DE1, Texture0 = 0x84C0,
    TextureMagFilter = 0x2800, TextureMinFilter = 0x2801, TextureWrapS = 0x2802, TextureWrapT = 0x2803,
    TextureMaxLevel = 0x813D, TextureSwizzleRgba = 0x8E46,
    Nearest = 0x2600, Linear = 0x2601, NearestMipmapNearest = 0x2700, LinearMipmapNearest = 0x2701, LinearMipmapLinear = 0x2703,
    Repeat = 0x2901, ClampToEdge = 0x812F,

    // Pixels on the graphics side
    R8 = 0x8229, RG8 = 0x822B, Rgba8 = 0x8058, Rgba16 = 0x805B,
    R16f = 0x822D, R32f = 0x822E, RG16f = 0x822F, RG32f = 0x8230, Rgba16f = 0x881A, Rgba32f = 0x8814,
    Depth24Stencil8 = 0x88F0,

    // Pixels on this side
    Red = 0x1903, Rgb = 0x1907, Rgba = 0x1908, Bgra = 0x80E1,
    UnsignedByte = 0x1401, UnsignedShort = 0x1403, UnsignedInt = 0x1405, Float = 0x1406,
    UnsignedShort4444 = 0x8033, UnsignedShort4444Rev = 0x8365, UnsignedShort565 = 0x8363, UnsignedInt8888 = 0x8035,
    UnpackAlignment = 0x0CF5, PackAlignment = 0x0D05, PackRowLength = 0x0D02,

    // Shaders
    VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82, InfoLogLength = 0x8B84,

    // Meshes
    ArrayBuffer = 0x8892, ElementArrayBuffer = 0x8893, StreamDraw = 0x88E0, DynamicDraw = 0x88E8, Triangles = 4,

    // Waiting
    SyncGpuCommandsComplete = 0x9117,
}
