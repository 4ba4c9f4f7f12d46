namespace Morvane.Engine;

/// <summary>All that is to be seen in one frame, as plain data. The window reads it; a run without one has none.</summary>
public sealed partial class Frame
{
    /// <summary>A glowing part is as bright as its lamp, and no brighter than this share of it.</summary>
    private const float GlowPerLight = 0.14f;

    private readonly BandDrawer bandDrawer;

    public Frame() => bandDrawer = new BandDrawer(BandCorners, Bands);

    internal double Time { get; private set; }

    internal List<CameraView> Cameras { get; } = [];

    internal List<ModelView> Models { get; } = [];

    internal List<FigureView> Figures { get; } = [];

    /// <summary>Places and radii of dark spots that no figure brings.</summary>
    internal List<Vector4> GroundShadows { get; } = [];

    internal List<AffinePlace> Bones { get; } = [];

    internal List<LightView> Lights { get; } = [];

    internal List<Slide> Slides { get; } = [];

    internal List<ParticleView> Particles { get; } = [];

    /// <summary>The solid ones among them.</summary>
    internal List<ParticleView> Billows { get; } = [];

    /// <summary>Soot and splashes, one for each side of a room that they lie on: normal and distance stand for their kind.</summary>
    internal List<ParticleView> Burns { get; } = [];

    internal List<BandCorner> BandCorners { get; } = [];

    internal List<BandView> Bands { get; } = [];

    internal List<EnclosureView> Enclosures { get; } = [];

    internal List<Opening> Openings { get; } = [];

    /// <summary>Where lamps must be baked anew.</summary>
    internal List<(Vector3 Place, float Radius)> StaleLamps { get; } = [];

    /// <summary>Pictures to keep when all are drawn.</summary>
    internal List<(RenderPicture From, RenderPicture To)> Copies { get; } = [];

    /// <summary>The window asks for <see cref="Blockers"/> in the next frame.</summary>
    internal bool WantsBlockers { get; set; }

    /// <summary>Boxes that stop light, complete when <see cref="HasBlockers"/> says so.</summary>
    internal List<TurnedBox> Blockers { get; } = [];

    internal bool HasBlockers { get; private set; }

    internal Scenery Scenery { get; private set; } = null!;

    internal void Fill(World world)
    {
        (Time, Scenery) = (world.Time, world.Scenery);
        AddCameras(world);
        AddLights(world);
        AddModels(world);
        AddFigures(world);
        AddParticles(world);
        AddEnclosures(world);
        AddBlockers(world);
        world.Scenery.MoveStaleLamps(StaleLamps);
        world.Scenery.MoveCopies(Copies);
    }

    private void AddCameras(World world)
    {
        Cameras.Clear();
        foreach (Camera camera in world.All<Camera>())
        {
            if (!camera.IsRunning)
                continue;

            Transform eye = camera.Transform;
            Cameras.Add(new CameraView
            {
                Target = camera.Target ?? world.Scenery.Picture,
                Position = eye.Position,
                Forward = eye.Forward,
                Right = eye.Right,
                Up = eye.Up,
                FieldOfView = camera.FieldOfView,
                Near = camera.Near,
                Far = camera.Far,
                Background = camera.Background,
                Mask = camera.Mask,
                DrawOrder = camera.DrawOrder,
                IsOverlay = camera.IsOverlay,
            });
        }

        InDrawOrder(Cameras);
    }

    /// <summary>Few and nearly sorted, so that moving them up one by one is the cheapest; equals keep their order.</summary>
    private static void InDrawOrder(List<CameraView> cameras)
    {
        for (int i = 1; i < cameras.Count; i++)
        {
            for (int j = i; j > 0 && cameras[j].DrawOrder < cameras[j - 1].DrawOrder; j--)
                (cameras[j], cameras[j - 1]) = (cameras[j - 1], cameras[j]);
        }
    }

    private void AddLights(World world)
    {
        Slides.Clear();
        foreach (Slide slide in world.All<Slide>())
        {
            if (slide.IsRunning)
                Slides.Add(slide);
        }

        Lights.Clear();
        foreach (Light light in world.All<Light>())
        {
            // A fixed lamp that is off keeps its baked shadows.
            if (!light.IsRunning && !light.IsFixed)
                continue;

            Lights.Add(new LightView
            {
                Key = light.Serial,
                Kind = light.Kind,
                Position = light.Transform.Position,
                Forward = light.Transform.Forward,
                Color = light.ShownColor,
                Range = light.Range,
                Halo = light.Halo,
                OuterAngle = light.OuterAngle,
                InnerAngle = light.InnerAngle,
                IsFixed = light.IsFixed,
                CastsShadows = light.CastsShadows,
            });
        }
    }

    private void AddModels(World world)
    {
        Models.Clear();
        foreach (Model model in world.All<Model>())
        {
            if (!model.IsRunning || model.Mesh is not { } mesh || mesh.IndexData.Length == 0)
                continue;

            AffinePlace place = AffinePlace.Of(model.Transform);
            var view = new ModelView
            {
                Mesh = mesh,
                Place = place,
                Bounds = place.ToWorld(mesh.Bounds),
                LayerBit = 1 << model.Object.Layer,
                IsFixed = model.IsFixed,
                IsMark = model.IsMark,
                CastsShadow = model.CastsShadow,
                Opacity = model.Opacity,
                DissolvesWithin = model.DissolvesWithin,
                Material = model.Material.View(),
            };
            for (int i = 0; i < Math.Min(model.Lamps.Count, 8); i++)
            {
                Vector3 color = model.Lamps[i].ShownColor;
                float level = Math.Min((color.X + color.Y + color.Z) * GlowPerLight, 1f);
                if (i < 4)
                    view.FirstLamps[i] = level;
                else
                    view.LastLamps[i - 4] = level;
            }

            Models.Add(view);
        }
    }

    private void AddFigures(World world)
    {
        GroundShadows.Clear();
        foreach (GroundShadow spot in world.All<GroundShadow>())
        {
            if (spot is { IsRunning: true, Radius: > 0f })
                GroundShadows.Add(new Vector4(spot.Transform.Position, spot.Radius));
        }

        Figures.Clear();
        Bones.Clear();
        foreach (SkinnedModel figure in world.All<SkinnedModel>())
        {
            if (!figure.IsRunning || figure.Mesh is not { } mesh || figure.Bones.Length == 0)
                continue;

            MaterialView material = figure.Material.View();
            Figures.Add(new FigureView
            {
                Mesh = mesh,
                Position = figure.Transform.Position,
                Reach = mesh.Reach,
                GroundShadow = figure.GroundShadow,
                Opacity = figure.Opacity,
                Rim = figure.Rim,
                FirstBone = Bones.Count,
                BoneCount = figure.Bones.Length,
                LayerBit = 1 << figure.Object.Layer,
                CastsShadow = figure.CastsShadow,
                Tint = material.Tint,
                Overlay = material.Overlay,
                HiddenBy = new HidingBoardView(AffinePlace.Of(figure.HiddenBy.ToBoard), new Vector4(figure.HiddenBy.From, 0f)),
            });
            foreach (ref readonly Matrix4x4 bone in figure.Bones.AsSpan())
                Bones.Add(AffinePlace.Of(bone));
        }
    }

    private void AddParticles(World world)
    {
        Particles.Clear();
        Billows.Clear();
        Burns.Clear();
        BandCorners.Clear();
        Bands.Clear();
        foreach (Particles emitter in world.All<Particles>())
        {
            if (emitter.IsRunning)
                emitter.Show(emitter.Look == ParticleLook.Billow ? Billows : Particles);
        }

        foreach (Burn burn in world.All<Burn>())
        {
            if (burn.IsRunning)
                burn.Show(Burns);
        }

        foreach (LineStrip line in world.All<LineStrip>())
        {
            if (line.IsRunning)
                line.Show(bandDrawer);
        }

        foreach (Trail trail in world.All<Trail>())
        {
            if (trail.IsRunning)
                trail.Show(bandDrawer);
        }
    }

    private void AddEnclosures(World world)
    {
        Enclosures.Clear();
        Openings.Clear();
        foreach (Enclosure enclosure in world.All<Enclosure>())
        {
            if (!enclosure.IsRunning)
                continue;

            Transform place = enclosure.Transform;
            Enclosures.Add(new EnclosureView
            {
                Key = enclosure.Serial,
                Inside = AffinePlace.Of(place).ToWorld(enclosure.Inside),
                FirstOpening = Openings.Count,
                OpeningCount = enclosure.Openings.Count,
            });
            for (int i = 0; i < enclosure.Openings.Count; i++)
            {
                Opening hole = enclosure.Openings[i];
                Openings.Add(new Opening(
                    place.PointToWorld(hole.Center), place.DirectionToWorld(hole.HalfWidth),
                    place.DirectionToWorld(hole.HalfHeight)));
            }
        }
    }

    private void AddBlockers(World world)
    {
        Blockers.Clear();
        HasBlockers = WantsBlockers || world.Scenery.HaveOpeningsChanged;
        if (!HasBlockers)
            return;

        WantsBlockers = world.Scenery.HaveOpeningsChanged = false;
        foreach (LightBlocker blocker in world.All<LightBlocker>())
        {
            if (!blocker.IsRunning || blocker.IsMoving)
                continue;

            Transform place = blocker.Transform;
            Vector3 forward = place.Forward;
            float yaw = MathF.Atan2(forward.X, forward.Z);
            for (int i = 0; i < blocker.Boxes.Count; i++)
            {
                TurnedBox box = blocker.Boxes[i];
                Blockers.Add(new TurnedBox(place.PointToWorld(box.Center), box.Size * place.WorldScale, box.Yaw + yaw));
            }
        }
    }
}
