/*
 * Draws the glowing, smoky and dusty parts of a view as instanced quads, and bands as strips. The
 * renderer calls DrawBurns on the lit scene, then DrawBillows, DrawBands and Draw over it; apart
 * from DrawBurns they rely on the blending that the caller has set. The public Draw joins the
 * frame's particles with halos and motes worked out for one camera, and sends them in one go.
 * Burns, billows and small particles share one buffer, filled anew for each call.
 */
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>Draws particles, glowing halos, the dust in the air, lines and trails.</summary>
internal sealed unsafe class ParticlePass : IDisposable
{
    private const int MoteCount = 260;
    private const float MoteSpace = 8f, HaloPixels = 1.6f, SpotHalo = 0.3f, HaloNear = 0.8f;

    /// <summary>
    /// The offsets fit three vectors of four floats, so a change to the fields of ParticleView must
    /// be matched here and in the shaders that read them.
    /// </summary>
    private static readonly VertexLayout particleLayout = new(
        sizeof(ParticleView), 0, isPerInstance: true,
        new VertexInput(4, Gl.Float, 0), new VertexInput(4, Gl.Float, 16), new VertexInput(4, Gl.Float, 32));

    private static readonly VertexLayout bandLayout = new(
        sizeof(BandCorner), 0, isPerInstance: false,
        new VertexInput(4, Gl.Float, 0), new VertexInput(4, Gl.Float, 16), new VertexInput(4, Gl.Float, 32));

    private readonly ShaderProgram particle = new("lighting.glsl+particle.vert", "particle.frag");
    private readonly ShaderProgram billow = new("lighting.glsl+billow.vert", "billow.frag");
    private readonly ShaderProgram burn = new("burn.vert", "burn.frag");
    private readonly ShaderProgram band = new("band.vert", "repeated.glsl+band.frag");
    /// <summary>
    /// Both layouts use this one array. It remembers the last one connected, so each draw connects
    /// its own again.
    /// </summary>
    private readonly uint vertexArray = Gl.NewVertexArray();
    private readonly uint particleBuffer = Gl.NewBuffer();
    private readonly uint bandBuffer = Gl.NewBuffer();
    private readonly Vector3[] motes = new Vector3[MoteCount];
    private readonly List<ParticleView> small = [];

    public ParticlePass()
    {
        var random = new RandomSource(3);
        for (int i = 0; i < motes.Length; i++)
            motes[i] = new Vector3(random.Range(0f, 1f), random.Range(0f, 1f), random.Range(0f, 1f)) * MoteSpace;
    }

    public void Draw(Frame frame, in CameraView camera, int pictureHeight)
    {
        // A list of its own, kept between calls, so that halos and motes of one camera don't end
        // up in the frame's particles.
        small.Clear();
        small.AddRange(frame.Particles);
        // The field of view is a whole angle in degrees, so π / 360 both halves it and turns it
        // into radians. 90 degrees over 1080 rows give 2 / 1080, about 0.00185.
        float pixel = 2f * MathF.Tan(camera.FieldOfView * (MathF.PI / 360f)) / pictureHeight; // width at a metre
        AddHalos(frame, camera, pixel);
        if (camera.Target == frame.Scenery.Picture)
            AddMotes(camera.Position, pixel, (float)frame.Time);

        if (small.Count == 0)
            return;

        Draw(particle, CollectionsMarshal.AsSpan(small));
    }

    /// <summary>Darkens what is lit already. The target has no depth, because its shader reads that.</summary>
    public void DrawBurns(Frame frame)
    {
        if (frame.Burns.Count == 0)
            return;

        Gl.Enable(Gl.Blend);
        Gl.BlendFunc(Gl.TargetColor, Gl.Zero);
        Draw(burn, CollectionsMarshal.AsSpan(frame.Burns));
        Gl.Disable(Gl.Blend);
    }

    /// <summary>Fire and foam hide what is behind them, so they come first. Smoke thins away, and is laid over itself from afar.</summary>
    public void DrawBillows(Frame frame, Vector3 eye)
    {
        if (frame.Billows.Count == 0)
            return;

        Span<ParticleView> all = CollectionsMarshal.AsSpan(frame.Billows);
        // Sorts the frame's own list in place, the farthest first. Solid ones count as infinitely
        // far and so gather at the front, in no fixed order among themselves.
        all.Sort((one, other) => Order(other).CompareTo(Order(one)));
        int solid = 0;
        while (solid < all.Length && IsSolid(all[solid]))
            solid++;

        // Solid billows write depth and so hide each other and what comes later. Smoke is tested
        // against depth but doesn't write it, or near smoke would cut holes into what is drawn
        // after it. Either part may be empty, which draws no instances.
        Gl.DepthMask(1);
        Draw(billow, all[..solid]);
        Gl.DepthMask(0);
        Draw(billow, all[solid..]);

        float Order(in ParticleView view) =>
            IsSolid(view) ? float.PositiveInfinity : Vector3.DistanceSquared(view.Place.AsVector3(), eye);

        static bool IsSolid(in ParticleView view) => view.Color.W >= 1f || view.Kind.W == ParticleView.Shining;
    }

    public void DrawBands(Frame frame, int mask, MaterialInputs inputs)
    {
        if (frame.Bands.Count == 0)
            return;

        // The corners of all strips go up once; each strip then draws its own range of them, and
        // those outside the camera's layers are skipped.
        Gl.Stream(Gl.ArrayBuffer, bandBuffer, CollectionsMarshal.AsSpan(frame.BandCorners));
        band.Use();
        Gl.BindVertexArray(vertexArray);
        bandLayout.Connect(bandBuffer);
        foreach (ref readonly BandView strip in CollectionsMarshal.AsSpan(frame.Bands))
        {
            if ((strip.LayerBit & mask) == 0)
                continue;

            inputs.Set(band, strip.Material);
            Gl.DrawArrays(Gl.TriangleStrip, strip.First, strip.Count);
        }
    }

    public void Dispose()
    {
        Gl.DeleteBuffer(particleBuffer);
        Gl.DeleteBuffer(bandBuffer);
        Gl.DeleteVertexArray(vertexArray);
        particle.Dispose();
        billow.Dispose();
        burn.Dispose();
        band.Dispose();
    }

    private void Draw(ShaderProgram shader, ReadOnlySpan<ParticleView> views)
    {
        Gl.Stream(Gl.ArrayBuffer, particleBuffer, views);
        shader.Use();
        Gl.BindVertexArray(vertexArray);
        particleLayout.Connect(particleBuffer);
        // Each input steps once per instance, so the four corners of a quad differ in nothing but
        // their vertex index, from which the shader has to place them.
        Gl.DrawArraysInstanced(Gl.TriangleStrip, 0, 4, views.Length);
    }

    /// <summary>A small light far away still covers more than a pixel: that is what reads in the dark.</summary>
    private void AddHalos(Frame frame, in CameraView camera, float pixel)
    {
        foreach (ref readonly LightView light in CollectionsMarshal.AsSpan(frame.Lights))
        {
            if (light.Halo <= 0f || light.Color == Vector3.Zero)
                continue;

            Vector3 toCamera = camera.Position - light.Position;
            // Keeps the divisions below from dividing by zero when the camera sits right in the
            // light.
            float distance = MathF.Max(toCamera.Length(), 0.01f);
            // Who carries a light doesn't look into it.
            Vector3 color = light.Color * Math.Clamp(distance - HaloNear, 0f, 1f);
            if (light.Kind == LightKind.Spot)
            {
                // The cosine between the beam and the way to the camera, 0 from behind. At 60
                // degrees off the beam it is 0.5, which leaves 0.25 * 0.3 = 0.075 of the colour.
                float facing = MathF.Max(Vector3.Dot(toCamera, light.Forward) / distance, 0f);
                color *= facing * facing * SpotHalo;
            }

            // Moved a little towards the camera, so that a surface at the light's own place
            // doesn't cover it. The size is at least 1.6 pixels' worth: at distance 10 with a
            // pixel of 0.00185 that is about 0.03.
            small.Add(new ParticleView
            {
                Place = new Vector4(
                    light.Position + toCamera / distance * 0.02f,
                    MathF.Max(light.Halo, distance * pixel * HaloPixels)),
                Color = new Vector4(color, 1f),
                Kind = new Vector4((float)ParticleLook.Glint, 0f, 0f, ParticleView.Shining),
            });
        }
    }

    /// <summary>
    /// A box of dust that wraps around the camera. Each is a whole pixel, and paler than it by as much as it is smaller.
    /// </summary>
    private void AddMotes(Vector3 camera, float pixel, float time)
    {
        for (int i = 0; i < motes.Length; i++)
        {
            Vector3 drift = new(MathF.Sin(time * 0.3f + i), time * -0.1f, MathF.Cos(time * 0.23f + i * 2f));
            // Taking the camera away here and adding it back below keeps a mote still in the world
            // while the camera moves; it jumps by MoteSpace when it leaves the box.
            Vector3 at = motes[i] + drift * 0.4f - camera;
            Vector3 place = new(Wrap(at.X), Wrap(at.Y), Wrap(at.Z));
            // The real sizes are 0.004, 0.007 and 0.01. At distance 6 with a pixel of 0.00185,
            // half a pixel is 0.00555: the smallest has a share of 0.72 and keeps its square,
            // 0.52, of the colour, while the others are capped at 1.
            float half = place.Length() * pixel / 2f, share = MathF.Min((0.004f + 0.003f * (i % 3)) / half, 1f);
            small.Add(new ParticleView
            {
                Place = new Vector4(camera + place, half),
                Color = new Vector4(new Vector3(0.12f, 0.11f, 0.09f) * (share * share), 1f),
                Kind = new Vector4((float)ParticleLook.Glint, 0f, 0f, ParticleView.LitDust),
            });
        }

        // Folds any value into -4 up to but not including 4: 9 becomes -3, and -1 becomes 3.
        static float Wrap(float value) => value - MathF.Floor(value / MoteSpace) * MoteSpace - MoteSpace / 2f;
    }
}
