using Jitter2.Collision;
using Jitter2.DataStructures;
using Jitter2.LinearMath;

namespace Morvane.Engine;

public sealed partial class PhysicsWorld
{
    /// <summary>What a query looks for. The solver takes its filters as delegates, which are made once here.</summary>
    private sealed class Query : ISink<IDynamicTreeProxy>
    {
        public readonly List<IDynamicTreeProxy> Near = [];
        public readonly List<Collider> Found = [];
        public readonly DynamicTree.RayCastFilterPre MayMeetRay;
        public readonly DynamicTree.SweepCastFilterPre MayMeet;
        public readonly DynamicTree.RayCastFilterPost TakeRay;
        public readonly DynamicTree.SweepCastFilterPost TakeSweep;

        private readonly PhysicsWorld physics;
        private int mask;
        private bool triggers;
        private Rigidbody? own;
        private List<RayHit>? all;
        private Collider? mover;
        private Vector3 moverWay;
        private float safeWay;

        public Query(PhysicsWorld physics)
        {
            this.physics = physics;
            MayMeetRay = Accepts;
            MayMeet = Accepts;
            TakeRay = Takes;
            TakeSweep = Takes;
        }

        public Vector3 Origin { get; set; }

        public Vector3 Direction { get; set; }

        /// <summary>The contact that was sought, if <see cref="SeekContact"/> asked for one.</summary>
        public DynamicTree.SweepCastResult Nearest { get; private set; }

        public void Begin(int mask, bool triggers, Rigidbody? own = null, List<RayHit>? all = null)
        {
            (this.mask, this.triggers, this.own, this.all) = (mask, triggers, own, all);
            (mover, Nearest) = (null, default);
        }

        /// <summary>Only what the mover may newly touch counts.</summary>
        public void SeekContact(Collider newMover, Vector3 way, float safe) =>
            (mover, moverWay, safeWay) = (newMover, way, safe);

        public void Add(in IDynamicTreeProxy item)
        {
            if (Accepts(item))
                Near.Add(item);
        }

        public static void Note(List<RayHit> hits, in RayHit hit)
        {
            for (int i = 0; i < hits.Count; i++)
            {
                if (hits[i].Collider != hit.Collider)
                    continue;

                if (hit.Distance < hits[i].Distance)
                    hits[i] = hit;

                return;
            }

            hits.Add(hit);
        }

        private bool Accepts(IDynamicTreeProxy proxy)
        {
            Collider collider = ((IColliderShape)proxy).Collider;
            if ((mask >> collider.Layer & 1) == 0 || collider.IsTrigger && !triggers)
                return false;

            if (own is not null && collider.Carrier == own)
                return false;

            return mover is null || physics.MayTouch(mover, collider) && !physics.IsTouching(own!, collider);
        }

        /// <summary>Refusing a hit lets the search go on to the next.</summary>
        private bool Takes(DynamicTree.RayCastResult hit)
        {
            if (hit.Normal == JVector.Zero)
                return false; // it started inside

            if (all is null)
                return true;

            Collider collider = ((IColliderShape)hit.Entity!).Collider;
            Note(all, new RayHit(collider, Origin + Direction * hit.Lambda, hit.Normal, hit.Lambda));
            return false;
        }

        private bool Takes(DynamicTree.SweepCastResult hit)
        {
            if (hit.Normal == JVector.Zero)
                return false;

            Collider collider = ((IColliderShape)hit.Entity!).Collider;
            if (all is not null)
            {
                Note(all, new RayHit(collider, hit.PointB, -(Vector3)hit.Normal, hit.Lambda));
                return false;
            }

            if (mover is null)
                return true;

            // What moves along with the mover (cargo and its cart) or is only grazed is no danger.
            Vector3 other = collider.Carrier?.Velocity ?? default;
            if (Vector3.Dot(moverWay - other * Clock.StepTime, hit.Normal) <= safeWay)
                return false;

            // The simulation depends on this choice. Of several at the same distance the tree returns one or the other by
            // its layout, so all are refused, which makes it visit all, and the choice is ours.
            bool isNearer = Nearest.Entity is not IColliderShape best
                || hit.Lambda < Nearest.Lambda
                || hit.Lambda == Nearest.Lambda && collider.Serial < best.Collider.Serial;
            if (isNearer)
                Nearest = hit;

            return false;
        }
    }
}
