namespace Morvane.Engine.Desktop;

/// <summary>The functions, by the names that OpenGL gives them.</summary>
internal static unsafe partial class Gl
{
    // Buffers
    private static readonly delegate* unmanaged<int, uint*, void> genBuffers =
        (delegate* unmanaged<int, uint*, void>)Get("glGenBuffers");
    private static readonly delegate* unmanaged<int, uint*, void> deleteBuffers =
        (delegate* unmanaged<int, uint*, void>)Get("glDeleteBuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindBuffer =
        (delegate* unmanaged<uint, uint, void>)Get("glBindBuffer");
    public static readonly delegate* unmanaged<uint, uint, uint, void> BindBufferBase =
        (delegate* unmanaged<uint, uint, uint, void>)Get("glBindBufferBase");
    public static readonly delegate* unmanaged<uint, uint, uint, nint, nint, void> BindBufferRange =
        (delegate* unmanaged<uint, uint, uint, nint, nint, void>)Get("glBindBufferRange");
    public static readonly delegate* unmanaged<uint, nint, void*, uint, void> BufferData =
        (delegate* unmanaged<uint, nint, void*, uint, void>)Get("glBufferData");
    public static readonly delegate* unmanaged<uint, nint, nint, void*, void> BufferSubData =
        (delegate* unmanaged<uint, nint, nint, void*, void>)Get("glBufferSubData");

    // Vertices
    private static readonly delegate* unmanaged<int, uint*, void> genVertexArrays =
        (delegate* unmanaged<int, uint*, void>)Get("glGenVertexArrays");
    private static readonly delegate* unmanaged<int, uint*, void> deleteVertexArrays =
        (delegate* unmanaged<int, uint*, void>)Get("glDeleteVertexArrays");
    public static readonly delegate* unmanaged<uint, void> BindVertexArray =
        (delegate* unmanaged<uint, void>)Get("glBindVertexArray");
    public static readonly delegate* unmanaged<uint, void> EnableVertexAttribArray =
        (delegate* unmanaged<uint, void>)Get("glEnableVertexAttribArray");
    public static readonly delegate* unmanaged<uint, void> DisableVertexAttribArray =
        (delegate* unmanaged<uint, void>)Get("glDisableVertexAttribArray");
    public static readonly delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer =
        (delegate* unmanaged<uint, int, uint, byte, int, nint, void>)Get("glVertexAttribPointer");
    public static readonly delegate* unmanaged<uint, uint, void> VertexAttribDivisor =
        (delegate* unmanaged<uint, uint, void>)Get("glVertexAttribDivisor");
    public static readonly delegate* unmanaged<uint, float, float, float, float, void> VertexAttrib4f =
        (delegate* unmanaged<uint, float, float, float, float, void>)Get("glVertexAttrib4f");

    // Textures
    private static readonly delegate* unmanaged<int, uint*, void> genTextures =
        (delegate* unmanaged<int, uint*, void>)Get("glGenTextures");
    private static readonly delegate* unmanaged<int, uint*, void> deleteTextures =
        (delegate* unmanaged<int, uint*, void>)Get("glDeleteTextures");
    public static readonly delegate* unmanaged<uint, uint, void> BindTexture =
        (delegate* unmanaged<uint, uint, void>)Get("glBindTexture");
    public static readonly delegate* unmanaged<uint, void> ActiveTexture =
        (delegate* unmanaged<uint, void>)Get("glActiveTexture");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Get("glTexImage2D");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexSubImage2D =
        (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)Get("glTexSubImage2D");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, int, uint, uint, void*, void> TexImage3D =
        (delegate* unmanaged<uint, int, int, int, int, int, int, uint, uint, void*, void>)Get("glTexImage3D");
    public static readonly delegate* unmanaged<uint, int, int, int, int, int, int, int, uint, uint, void*, void> TexSubImage3D =
        (delegate* unmanaged<uint, int, int, int, int, int, int, int, uint, uint, void*, void>)Get("glTexSubImage3D");
    public static readonly delegate* unmanaged<uint, uint, int, void> TexParameteri =
        (delegate* unmanaged<uint, uint, int, void>)Get("glTexParameteri");
    public static readonly delegate* unmanaged<uint, void> GenerateMipmap =
        (delegate* unmanaged<uint, void>)Get("glGenerateMipmap");

    // Framebuffers
    private static readonly delegate* unmanaged<int, uint*, void> genFramebuffers =
        (delegate* unmanaged<int, uint*, void>)Get("glGenFramebuffers");
    private static readonly delegate* unmanaged<int, uint*, void> deleteFramebuffers =
        (delegate* unmanaged<int, uint*, void>)Get("glDeleteFramebuffers");
    public static readonly delegate* unmanaged<uint, uint, void> BindFramebuffer =
        (delegate* unmanaged<uint, uint, void>)Get("glBindFramebuffer");
    public static readonly delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D =
        (delegate* unmanaged<uint, uint, uint, uint, int, void>)Get("glFramebufferTexture2D");
    public static readonly delegate* unmanaged<uint, uint> CheckFramebufferStatus =
        (delegate* unmanaged<uint, uint>)Get("glCheckFramebufferStatus");
    public static readonly delegate* unmanaged<int, uint*, void> DrawBuffers =
        (delegate* unmanaged<int, uint*, void>)Get("glDrawBuffers");
    public static readonly delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void> BlitFramebuffer =
        (delegate* unmanaged<int, int, int, int, int, int, int, int, uint, uint, void>)Get("glBlitFramebuffer");

    // State
    public static readonly delegate* unmanaged<int, int, int, int, void> Viewport =
        (delegate* unmanaged<int, int, int, int, void>)Get("glViewport");
    public static readonly delegate* unmanaged<float, float, float, float, void> ClearColor =
        (delegate* unmanaged<float, float, float, float, void>)Get("glClearColor");
    public static readonly delegate* unmanaged<uint, void> Clear =
        (delegate* unmanaged<uint, void>)Get("glClear");
    public static readonly delegate* unmanaged<uint, void> Enable =
        (delegate* unmanaged<uint, void>)Get("glEnable");
    public static readonly delegate* unmanaged<uint, void> Disable =
        (delegate* unmanaged<uint, void>)Get("glDisable");
    public static readonly delegate* unmanaged<uint, void> FrontFace =
        (delegate* unmanaged<uint, void>)Get("glFrontFace");
    public static readonly delegate* unmanaged<uint, void> DepthFunc =
        (delegate* unmanaged<uint, void>)Get("glDepthFunc");
    public static readonly delegate* unmanaged<byte, void> DepthMask =
        (delegate* unmanaged<byte, void>)Get("glDepthMask");
    public static readonly delegate* unmanaged<byte, byte, byte, byte, void> ColorMask =
        (delegate* unmanaged<byte, byte, byte, byte, void>)Get("glColorMask");
    public static readonly delegate* unmanaged<float, float, void> PolygonOffset =
        (delegate* unmanaged<float, float, void>)Get("glPolygonOffset");
    public static readonly delegate* unmanaged<uint, uint, void> BlendFunc =
        (delegate* unmanaged<uint, uint, void>)Get("glBlendFunc");

    // Drawing
    public static readonly delegate* unmanaged<uint, int, uint, nint, void> DrawElements =
        (delegate* unmanaged<uint, int, uint, nint, void>)Get("glDrawElements");
    public static readonly delegate* unmanaged<uint, int, uint, nint, int, void> DrawElementsInstanced =
        (delegate* unmanaged<uint, int, uint, nint, int, void>)Get("glDrawElementsInstanced");
    public static readonly delegate* unmanaged<uint, int, int, void> DrawArrays =
        (delegate* unmanaged<uint, int, int, void>)Get("glDrawArrays");
    public static readonly delegate* unmanaged<uint, int, int, int, void> DrawArraysInstanced =
        (delegate* unmanaged<uint, int, int, int, void>)Get("glDrawArraysInstanced");

    // Programs
    public static readonly delegate* unmanaged<uint, void> UseProgram =
        (delegate* unmanaged<uint, void>)Get("glUseProgram");
    public static readonly delegate* unmanaged<int, int, void> Uniform1i =
        (delegate* unmanaged<int, int, void>)Get("glUniform1i");
    public static readonly delegate* unmanaged<int, float, float, float, float, void> Uniform4f =
        (delegate* unmanaged<int, float, float, float, float, void>)Get("glUniform4f");
    private static readonly delegate* unmanaged<uint, byte*, int> getUniformLocation =
        (delegate* unmanaged<uint, byte*, int>)Get("glGetUniformLocation");
    private static readonly delegate* unmanaged<uint, byte*, uint> getUniformBlockIndex =
        (delegate* unmanaged<uint, byte*, uint>)Get("glGetUniformBlockIndex");
    private static readonly delegate* unmanaged<uint, uint, uint, void> uniformBlockBinding =
        (delegate* unmanaged<uint, uint, uint, void>)Get("glUniformBlockBinding");
    private static readonly delegate* unmanaged<uint, uint> createShader =
        (delegate* unmanaged<uint, uint>)Get("glCreateShader");
    private static readonly delegate* unmanaged<uint, int, byte**, int*, void> shaderSource =
        (delegate* unmanaged<uint, int, byte**, int*, void>)Get("glShaderSource");
    private static readonly delegate* unmanaged<uint, void> compileShader =
        (delegate* unmanaged<uint, void>)Get("glCompileShader");
    private static readonly delegate* unmanaged<uint, uint, int*, void> getShaderiv =
        (delegate* unmanaged<uint, uint, int*, void>)Get("glGetShaderiv");
    private static readonly delegate* unmanaged<uint, int, int*, byte*, void> getShaderInfoLog =
        (delegate* unmanaged<uint, int, int*, byte*, void>)Get("glGetShaderInfoLog");
    private static readonly delegate* unmanaged<uint> createProgram =
        (delegate* unmanaged<uint>)Get("glCreateProgram");
    private static readonly delegate* unmanaged<uint, uint, void> attachShader =
        (delegate* unmanaged<uint, uint, void>)Get("glAttachShader");
    private static readonly delegate* unmanaged<uint, void> linkProgram =
        (delegate* unmanaged<uint, void>)Get("glLinkProgram");
    private static readonly delegate* unmanaged<uint, uint, int*, void> getProgramiv =
        (delegate* unmanaged<uint, uint, int*, void>)Get("glGetProgramiv");
    private static readonly delegate* unmanaged<uint, int, int*, byte*, void> getProgramInfoLog =
        (delegate* unmanaged<uint, int, int*, byte*, void>)Get("glGetProgramInfoLog");
    private static readonly delegate* unmanaged<uint, void> deleteShader =
        (delegate* unmanaged<uint, void>)Get("glDeleteShader");
    public static readonly delegate* unmanaged<uint, void> DeleteProgram =
        (delegate* unmanaged<uint, void>)Get("glDeleteProgram");
}
