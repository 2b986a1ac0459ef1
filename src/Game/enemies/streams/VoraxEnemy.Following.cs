namespace Vorax.Enemies;

// Where many play together a stream can follow one of them without hanging on him.
public partial class VoraxEnemy
{
    /// <summary>Seconds by which all machines know beforehand where it goes.</summary>
    private const double Notice = 0.4;

    /// <summary>Seconds in which it would reach whom it follows.</summary>
    private const float SecondsToReach = 1.2f;

    /// <summary>Metres a second: he can shake it off.</summary>
    private const float FastestToFollow = 32;

    private StreamCourse lastCourse;
    private Vector3? followed;

    /// <summary>Where it goes as a whole.</summary>
    public StreamCourse course { get; private set; }

    /// <summary>Where it is decided: the whole stream makes for that place. Call it all the time.</summary>
    public void Follow(Vector3 place)
    {
        followed = place;
        double now = TimeManager.moment;
        if (passed >= run.Count || now < course.Start + Notice)
            return;
        double start = now + Notice;
        var from = course.At(start);
        SeeCourse(new StreamCourse(start, from, Vector3.Clamp((place - from) / SecondsToReach, new Vector3(-FastestToFollow), new Vector3(FastestToFollow))));
    }

    internal void SeeCourse(in StreamCourse next)
    {
        if (next == course)
            return;
        (lastCourse, course) = (course, next);
    }

    // Nobody flies yet who would jump.
    private void BeginToFollow(double now)
    {
        lastCourse = default;
        course = followed is { } place ? new StreamCourse(now, place, Vector3.Zero) : default;
    }

    private Vector3 CourseAt(double time) => time >= course.Start ? course.At(time) : lastCourse.Start > 0 ? lastCourse.At(time) : course.Place;
}
