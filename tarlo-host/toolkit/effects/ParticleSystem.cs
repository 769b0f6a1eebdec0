/*
 * Simulates and draws the particles of one emitter, whose look stays fixed. Each update measures
 * the time since the last frame and passes it to simulate, which first moves the living particles
 * and then adds new ones. The emitter's clock _time decides when births happen, while each
 * particle carries its own age. SceneContent calls draw for the sorting order that the system
 * belongs to.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Tarlo.Host;
using Vector2 = System.Numerics.Vector2;

namespace Tarlo.Toolkit;

/// <summary>Lets particles fly from a scene object. It starts whenever its object is activated and vanishes when that is deactivated.</summary>
public sealed class ParticleSystem : SceneComponent
{
    /// <summary>
    /// Age and life are milliseconds, speed is lengths in a second, angle and spin are radians. As
    /// a struct it must be changed by ref within the list, or only a copy changes.
    /// </summary>
    private struct Particle
    {
        public Vector2 place, speed;
        public float age, life, angle, spin;
    }

    private const int _dotCorners = 12;

    private readonly List<Particle> _particles = [];
    private long _lastFrame;
    /// <summary>
    /// _time counts milliseconds since play, the delay included; _owed keeps the fraction of a
    /// particle that the rate has earned but not yet born.
    /// </summary>
    private float _time, _owed;

    public EmitterLook look { get; init; } = new();

    /// <summary>1 is as designed.</summary>
    public float simulationSpeed = 1;

    /// <summary>One of those that <see cref="SceneLayers"/> sorts: behind or in front of the others that are shown with it.</summary>
    public string sortingLayer
    {
        get;
        set
        {
            field = value;
            sortingOrder = SceneLayers.sortingOrderOf(value);
        }
    } = "Default";

    /// <summary>
    /// Set here as well, because the initializer of sortingLayer fills its backing field without
    /// running the setter.
    /// </summary>
    internal int sortingOrder { get; private set; } = SceneLayers.sortingOrderOf("Default");

    /// <summary>All particles are gone and none will come.</summary>
    public bool isStopped => _particles.Count == 0 && !look.loop && _time >= look.delay + look.duration;

    public int count => _particles.Count;

    /// <summary>Begins anew.</summary>
    public void play()
    {
        _particles.Clear();
        _time = _owed = 0;
        _lastFrame = Machine.current.clock.milliseconds;
    }

    protected internal override void start() => play();

    /// <summary>
    /// Starting over also resets _lastFrame, so the time spent inactive doesn't arrive as one huge
    /// step.
    /// </summary>
    protected internal override void onActive(bool active)
    {
        if (active)
            play();
        else
            _particles.Clear();
    }

    protected internal override void update()
    {
        long now = Machine.current.clock.milliseconds;
        simulate(now - _lastFrame);
        _lastFrame = now;
    }

    /// <summary>Lets its time pass, as each frame does.</summary>
    public void simulate(float elapsed)
    {
        elapsed *= simulationSpeed;
        // Moving comes first, so newborns are drawn once at age 0 in their birthplace.
        move(elapsed);
        giveBirth(elapsed);
    }

    /// <summary>
    /// The look is shared, while particles and clock start empty.
    /// </summary>
    protected internal override SceneComponent copy() => new ParticleSystem { look = look, simulationSpeed = simulationSpeed, sortingLayer = sortingLayer };

    private void move(float elapsed)
    {
        float seconds = elapsed / 1000;
        // Removing the dead before ageing the rest keeps age below life, so the share in draw
        // stays below 1. It must also precede AsSpan, since the list may not change while its span
        // is in use.
        _particles.RemoveAll(particle => particle.age + elapsed >= particle.life);
        foreach (ref Particle particle in CollectionsMarshal.AsSpan(_particles))
        {
            particle.age += elapsed;
            particle.speed.Y += look.gravity * seconds;
            particle.place += particle.speed * seconds;
            particle.angle += particle.spin * seconds;
        }
    }

    private void giveBirth(float elapsed)
    {
        float before = _time - look.delay;
        _time += elapsed;
        float now = _time - look.delay;
        if (now < 0 || before >= look.duration)
            return;
        // The start counts and the end doesn't, so a burst on a frame's border fires once: one at
        // 500 is left out of 484 to 500 and taken in 500 to 516.
        foreach (EmitterLook.Burst burst in look.bursts)
            if (burst.at >= before && burst.at < now)
                for (int i = 0; i < burst.count; i++)
                    add();
        // Only the part of the frame within the duration earns births. A rate of 50 earns 0.8 in
        // 16 ms: none is born in the first frame, and one in the second, with 0.6 left over.
        _owed += look.rate * (Math.Min(now, look.duration) - Math.Max(before, 0)) / 1000;
        for (; _owed >= 1; _owed--)
            add();
        // Winds back by the duration alone, so the delay isn't waited for again: delay 200,
        // duration 1000 and now 1010 give a _time of 210.
        if (look.loop && now >= look.duration)
            _time = look.delay + now - look.duration;
    }

    private void add()
    {
        float direction = look.direction.any() * MathF.PI / 180;
        // The square root spreads births evenly over the disc; without it they would crowd in the
        // middle.
        float around = Random.Shared.NextSingle() * MathF.Tau, distance = MathF.Sqrt(Random.Shared.NextSingle()) * look.radius;
        // A life of at least 1 keeps draw from dividing by zero.
        _particles.Add(new Particle
        {
            place = new Vector2(MathF.Cos(around), MathF.Sin(around)) * distance,
            speed = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * look.speed.any(),
            life = Math.Max(1, look.life.any()),
            angle = look.angle.any() * MathF.PI / 180,
            spin = look.spin.any() * MathF.PI / 180,
        });
    }

    internal void draw(DrawList list, in DrawState state)
    {
        Tarlo.Host.Texture? texture = look.picture == "" ? null : UIPackage.getItemByUrl(look.picture)?.texture;
        // A picture that can't be found draws nothing, rather than falling back to dots.
        if (look.picture != "" && texture == null)
            return;
        foreach (ref Particle particle in CollectionsMarshal.AsSpan(_particles))
        {
            float share = particle.age / particle.life, half = look.size.at(share) / 2;
            if (half <= 0)
                continue;
            // Turns the particle about its own middle, then moves it to its place, then applies
            // the object's matrix; another order would swing it around the origin.
            Matrix3x2 matrix = Matrix3x2.CreateRotation(particle.angle) * Matrix3x2.CreateTranslation(particle.place) * state.matrix;
            uint color = state.apply(Colours.mix(look.color, look.endColor, share));
            if (texture == null)
                drawDot(list, state, matrix, half, color);
            else
                list.quad(texture, look.blend, state.greyed, matrix, new Vector4(-half, -half, half, half), new Vector4(0, 0, 1, 1), color);
        }
    }

    /// <summary>Full in the middle and fading to its rim.</summary>
    private void drawDot(DrawList list, in DrawState state, in Matrix3x2 matrix, float radius, uint color)
    {
        int middle = list.beginMesh(null, look.blend, state.greyed, _dotCorners + 1, _dotCorners * 3);
        list.vertex(matrix, 0, 0, 0, 0, color);
        for (int i = 0; i < _dotCorners; i++)
        {
            var (y, x) = MathF.SinCos(i * MathF.Tau / _dotCorners);
            list.vertex(matrix, x * radius, y * radius, 0, 0, color & 0xFFFFFF00);
            // Names the rim corner that the next pass adds; the remainder closes the circle from
            // 11 back to 0.
            list.triangle(middle, middle + 1 + i, middle + 1 + (i + 1) % _dotCorners);
        }
    }
}
