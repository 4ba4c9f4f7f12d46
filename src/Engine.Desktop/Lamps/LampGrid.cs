/*
 * Gives shaders the lamps near a camera through a uniform block, a shadow atlas, a grid of lamp
 * lists and a volume of air light. Update empties the grid, sorts the lamps in reach, enters them
 * one by one and uploads the result. A lamp's slot is at once its index in the block, its tile in
 * the atlas and the byte written into cells. Baked lamps keep their slots between updates, while
 * moving ones get theirs anew. LampStore.Update has to come first in a frame, since slots are
 * shared out by the frame numbers it sets.
 */
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>A lamp as shaders read it. The block "Lamps" in common.glsl mirrors it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct GpuLamp
{
    public Vector3 Position;
    public float InverseRange;
    public Vector3 Color;
    /// <summary>
    /// Fills the second 16 bytes, so that a lamp takes 32 and the next one starts on a multiple of
    /// 16.
    /// </summary>
    public float Spare;
}

/// <summary>
/// Chooses the lamps for each place around a camera. Every cell of a grid gets the list of lamps that are lit and reach
/// it, and the sum of their light in its air, which also serves as the light that walls throw back.
/// </summary>
internal sealed unsafe class LampGrid : IDisposable
{
    /// <summary>
    /// Sixteen lamps of one byte each are exactly one texel of the Rgba32Ui cell texture;
    /// LampsPerCell can't change without that format.
    /// </summary>
    private const int Side = 64, LampsPerCell = 16, AtlasTiles = 16, AtlasSide = AtlasTiles * Octahedron.Side;

    /// <summary>The last two rows of the atlas let all light pass; the lamps there are those that move.</summary>
    private const int MostBaked = 224, MostLamps = 255;

    /// <summary>
    /// No lamp ever gets this number: moving lamps end at slot 254.
    /// </summary>
    private const byte NoLamp = 255;
    private const float FadeWay = 4f;

    private readonly LampStore store;
    private readonly GpuLamp[] lamps = new GpuLamp[MostLamps + 1];
    /// <summary>
    /// Who owns each baked tile. It outlives an update, so that shadows needn't be uploaded again
    /// each time.
    /// </summary>
    private readonly StoredLamp?[] slots = new StoredLamp?[MostBaked];
    private readonly byte[] cells = new byte[Side * Side * LampsPerCell];
    private readonly byte[] counts = new byte[Side * Side];
    /// <summary>
    /// Ordered by height, then z, then x, as the volume texture takes it.
    /// </summary>
    private readonly Vector3[] air = new Vector3[Side * Side * BakedLamp.Heights];
    private readonly Half[] packedAir = new Half[Side * Side * BakedLamp.Heights * 4];
    private readonly List<(float Distance, int Light)> chosen = [];
    private readonly uint lampBlock = Gl.NewBuffer();
    private readonly uint shadows, cellTexture, airTexture;
    /// <summary>
    /// The grid's first cell, counted in cells of the world and not in metres.
    /// </summary>
    private int cornerX, cornerZ;

    public LampGrid(LampStore store)
    {
        this.store = store;
        shadows = Textures.Shadow(AtlasSide, AtlasSide, Gl.Depth16, Gl.UnsignedShort);
        cellTexture = Textures.Flat(Side, Side, Gl.Rgba32Ui, Gl.RgbaInteger, Gl.UnsignedInt, Gl.Nearest);
        airTexture = Textures.Volume(Side, Side, BakedLamp.Heights);
        // Needs the atlas to exist already, as it uploads into it.
        OpenLastRows();
        Gl.BindBuffer(Gl.UniformBuffer, lampBlock);
        // Null only reserves the memory; Upload fills it later.
        Gl.BufferData(Gl.UniformBuffer, lamps.Length * sizeof(GpuLamp), null, Gl.DynamicDraw);
    }

    /// <summary>For shaders: the corner, the cells a metre.</summary>
    public Vector4 Place => new(cornerX * BakedLamp.CellSize, cornerZ * BakedLamp.CellSize, 1f / BakedLamp.CellSize, 0f);

    /// <summary>Fills the grid around a camera with what is lit now, and gives it to the shaders.</summary>
    public void Update(Frame frame, Vector3 camera, float viewDistance)
    {
        const float half = Side / 2f;
        // Puts the camera into cell 32 of 64. At X = 10 with cells of 1.5 it stands in cell 6, so
        // the grid runs from -26 to 37.
        cornerX = (int)(MathF.Floor(camera.X / BakedLamp.CellSize) - half);
        cornerZ = (int)(MathF.Floor(camera.Z / BakedLamp.CellSize) - half);
        Array.Fill(cells, NoLamp);
        Array.Clear(counts);
        Array.Clear(air);
        Choose(frame, camera, viewDistance);
        // Moving lamps take slots 224 to 254. Once these 31 are used up, the farther ones are left
        // out.
        int moving = MostBaked;
        foreach ((float distance, int number) in chosen)
        {
            ref readonly LightView light = ref CollectionsMarshal.AsSpan(frame.Lights)[number];
            // Lamps fade in over the last stretch instead of popping up: with a view distance of
            // 40, one at 38 has half its colour and one at 36 or nearer all of it.
            Vector3 color = light.Color * Math.Clamp((viewDistance - distance) / FadeWay, 0f, 1f);
            if (LampStore.IsBaked(light))
                AddBaked(light, color);
            else if (moving < MostLamps)
                AddMoving(moving++, light, color);
        }

        PackAir();
        Upload();
    }

    public void Dispose()
    {
        Gl.DeleteBuffer(lampBlock);
        foreach (uint texture in (ReadOnlySpan<uint>)[shadows, cellTexture, airTexture])
            Gl.DeleteTexture(texture);
    }

    /// <summary>The lamps that are lit and in reach, near ones first.</summary>
    private void Choose(Frame frame, Vector3 camera, float viewDistance)
    {
        chosen.Clear();
        ReadOnlySpan<LightView> lights = CollectionsMarshal.AsSpan(frame.Lights);
        for (int i = 0; i < lights.Length; i++)
        {
            ref readonly LightView light = ref lights[i];
            // Measured to the edge of the lamp's range, so it is negative when the camera stands
            // within it.
            float distance = Vector3.Distance(light.Position, camera) - light.Range;
            if (light.Kind == LightKind.Point && distance < viewDistance && light.Color.LengthSquared() > 1e-4f)
                chosen.Add((distance, i));
        }

        // Sorts by distance first. The order decides who gets a place when cells or slots run out.
        chosen.Sort();
    }

    private void AddBaked(in LightView light, Vector3 color)
    {
        // A lamp that has never been baked, or finds no free slot, gives no light in this update.
        // HasSlot comes last because it may take a slot and upload.
        if (store.Find(light.Key) is not { Baked: { } baked } lamp || !HasSlot(lamp))
            return;

        int slot = lamp.Slot;
        SetLamp(slot, light, color);
        foreach (ref readonly LitCell lit in CollectionsMarshal.AsSpan(baked.Cells))
        {
            (int x, int z) = (lit.X - cornerX, lit.Z - cornerZ);
            // As unsigned numbers, negative places become huge, so one comparison checks both
            // edges.
            if ((uint)x >= Side || (uint)z >= Side)
                continue;

            int cell = z * Side + x;
            AddToCell(cell, slot);
            for (int height = 0; height < BakedLamp.Heights; height++)
                air[height * Side * Side + cell] += color * lit.Air[height];
        }
    }

    /// <summary>
    /// Takes every cell of the square around the lamp, as no baked cells tell which ones it
    /// reaches. It adds nothing to the air.
    /// </summary>
    private void AddMoving(int slot, in LightView light, Vector3 color)
    {
        SetLamp(slot, light, color);
        for (int z = CellOf(light.Position.Z - light.Range, cornerZ); z <= CellOf(light.Position.Z + light.Range, cornerZ); z++)
        {
            for (int x = CellOf(light.Position.X - light.Range, cornerX); x <= CellOf(light.Position.X + light.Range, cornerX); x++)
                AddToCell(z * Side + x, slot);
        }
    }

    /// <summary>
    /// Clamped so that a range reaching over the edge of the grid can't index outside the arrays.
    /// </summary>
    private static int CellOf(float place, int corner) =>
        Math.Clamp((int)MathF.Floor(place / BakedLamp.CellSize) - corner, 0, Side - 1);

    private void SetLamp(int slot, in LightView light, Vector3 color) =>
        lamps[slot] = new GpuLamp { Position = light.Position, InverseRange = 1f / light.Range, Color = color };

    /// <summary>When a cell is full, the nearest lamps are in it already.</summary>
    private void AddToCell(int cell, int lamp)
    {
        if (counts[cell] < LampsPerCell)
            cells[cell * LampsPerCell + counts[cell]++] = (byte)lamp;
    }

    /// <summary>Makes sure that the lamp's shadows are on the graphics card.</summary>
    private bool HasSlot(StoredLamp lamp)
    {
        if (lamp.Slot == StoredLamp.NoSlot)
        {
            // Only a slot last used before this frame may be taken, so a lamp entered earlier in
            // the frame keeps its tile.
            int free = FindSlot(lamp.LastFrame);
            if (free < 0)
                return false;

            // The former owner must forget its upload too, or it would come back later without its
            // shadows being sent to its new tile.
            if (slots[free] is { } former)
                (former.Slot, former.IsUploaded) = (StoredLamp.NoSlot, false);

            (slots[free], lamp.Slot) = (lamp, free);
        }

        // Also false after a new bake, which then overwrites the tile that the lamp already has.
        if (!lamp.IsUploaded)
        {
            lamp.IsUploaded = true;
            UploadShadows(lamp.Slot, lamp.Baked!.Distances);
        }

        lamp.LastUse = lamp.LastFrame;
        return true;
    }

    /// <summary>An empty one, or that of the lamp that has been out of sight for longest.</summary>
    private int FindSlot(long now)
    {
        int found = -1;
        long oldest = now;
        for (int i = 0; i < slots.Length; i++)
        {
            // An empty slot counts as -1 and so goes before any used one. If all were used in this
            // frame, none is older than now and the result stays -1.
            long use = slots[i]?.LastUse ?? -1;
            if (use < oldest)
                (found, oldest) = (i, use);
        }

        return found;
    }

    /// <summary>
    /// Slot 37, for example, is the tile in row 2, column 5.
    /// </summary>
    private void UploadShadows(int slot, ushort[] distances)
    {
        (int row, int column) = Math.DivRem(slot, AtlasTiles);
        Gl.Bind(TextureUnit.LampShadows, shadows);
        fixed (ushort* data = distances)
        {
            Gl.TexSubImage2D(
                Gl.Texture2D, 0, column * Octahedron.Side, row * Octahedron.Side, Octahedron.Side, Octahedron.Side,
                Gl.DepthComponent, Gl.UnsignedShort, data);
        }
    }

    private void OpenLastRows()
    {
        var open = new ushort[Octahedron.Side * Octahedron.Side];
        Array.Fill(open, ushort.MaxValue);
        for (int slot = MostBaked; slot <= MostLamps; slot++)
            UploadShadows(slot, open);
    }

    /// <summary>
    /// Shaders get four halves for each place; the fourth is never written and stays zero.
    /// </summary>
    private void PackAir()
    {
        for (int i = 0; i < air.Length; i++)
        {
            (packedAir[i * 4], packedAir[i * 4 + 1], packedAir[i * 4 + 2]) =
                ((Half)air[i].X, (Half)air[i].Y, (Half)air[i].Z);
        }
    }

    /// <summary>
    /// Leaves the block and all three textures bound, which is how the shaders find them when
    /// drawing.
    /// </summary>
    private void Upload()
    {
        Gl.BindBuffer(Gl.UniformBuffer, lampBlock);
        fixed (GpuLamp* data = lamps)
            Gl.BufferSubData(Gl.UniformBuffer, 0, lamps.Length * sizeof(GpuLamp), data);

        Gl.BindBufferBase(Gl.UniformBuffer, UniformBlocks.Lamps, lampBlock);
        Gl.Bind(TextureUnit.LampShadows, shadows);
        Gl.Bind(TextureUnit.LampGrid, cellTexture);
        fixed (byte* data = cells)
            Gl.TexSubImage2D(Gl.Texture2D, 0, 0, 0, Side, Side, Gl.RgbaInteger, Gl.UnsignedInt, data);

        Gl.Bind(TextureUnit.Air, airTexture, Gl.Texture3D);
        fixed (Half* data = packedAir)
            Gl.TexSubImage3D(Gl.Texture3D, 0, 0, 0, 0, Side, Side, BakedLamp.Heights, Gl.Rgba, Gl.Half, data);
    }
}
