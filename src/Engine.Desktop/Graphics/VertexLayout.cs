namespace Morvane.Engine.Desktop;

/// <summary>One input of a shader within an item of a buffer.</summary>
/// <param name="Size">How many numbers.</param>
/// <param name="Type">Of what kind.</param>
/// <param name="Offset">Where in the item, in bytes.</param>
/// <param name="IsShare">Whole numbers stand for 0 to 1, or -1 to 1.</param>
internal readonly record struct VertexInput(int Size, uint Type, int Offset, bool IsShare = false);

/// <summary>How a buffer feeds a shader, from a first input on.</summary>
internal sealed unsafe class VertexLayout(int itemSize, uint firstInput, bool isPerInstance, params VertexInput[] inputs)
{
    /// <summary>Connects a buffer to the bound vertex array, from one of its items on.</summary>
    public void Connect(uint buffer, int firstItem = 0)
    {
        Gl.BindBuffer(Gl.ArrayBuffer, buffer);
        for (uint i = 0; i < inputs.Length; i++)
        {
            VertexInput input = inputs[i];
            Gl.EnableVertexAttribArray(firstInput + i);
            Gl.VertexAttribDivisor(firstInput + i, isPerInstance ? 1u : 0u);
            Gl.VertexAttribPointer(
                firstInput + i, input.Size, input.Type, (byte)(input.IsShare ? 1 : 0), itemSize,
                firstItem * itemSize + input.Offset);
        }
    }

    /// <summary>Lets the inputs take constants again.</summary>
    public void Disconnect()
    {
        for (uint i = 0; i < inputs.Length; i++)
            Gl.DisableVertexAttribArray(firstInput + i);
    }
}
