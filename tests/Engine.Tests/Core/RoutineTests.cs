/*
 * Tests routines, the iterators a component runs over several frames. StartRoutine runs one up to
 * its first yield at once, and later steps of the game carry it on. The tests log or count from
 * inside the iterators and compare after stepping.
 */
using System.Collections;

namespace Bannerhall.Engine.Tests;

public class RoutineTests
{
    /// <summary>
    /// Empty, since it only has to be a component that routines can run on.
    /// </summary>
    sealed class Host : Component;

    [Fact]
    public void A_routine_steps_once_a_frame_and_waits_for_others()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        var host = new SceneObject("host").Add<Host>();
        List<string> log = [];

        IEnumerator Inner()
        {
            log.Add("inner 1");
            yield return null;
            log.Add("inner 2");
        }
        // Waits in two ways, for a bare iterator and for a routine already started; both must end
        // before the next line runs.
        IEnumerator Outer()
        {
            log.Add("outer 1");
            yield return Inner();
            log.Add("outer 2");
            yield return host.StartRoutine(Inner());
            log.Add("outer 3");
        }

        var routine = host.StartRoutine(Outer());
        Assert.Equal(["outer 1", "inner 1"], log);
        for (var i = 0; i < 4; i++) game.Step(0.1);
        Assert.Equal(["outer 1", "inner 1", "inner 2", "outer 2", "inner 1", "inner 2", "outer 3"], log);
        Assert.True(routine.IsDone);
    }

    [Fact]
    public void A_routine_ends_with_its_object_and_its_fault_is_told_and_harms_no_other()
    {
        using var game = new RunningGame();
        using var _ = game.Enter();
        List<string> errors = [];
        Log.Written += (level, message, _) => errors.Add($"{level} {message}");
        var count = 0;
        IEnumerator Count()
        {
            while (true)
            {
                count++;
                yield return null;
            }
        }
        IEnumerator Fail()
        {
            // Waits a frame first, so that the fault comes up in a step and not inside
            // StartRoutine.
            yield return null;
            throw new InvalidOperationException("broken");
        }
        var host = new SceneObject("host").Add<Host>();
        host.StartRoutine(Fail());
        host.StartRoutine(Count());
        game.StepFor(0.1);
        // One count at the start and one a frame: 0.1 seconds take three frames. The routine that
        // failed was started first and did not stop this one.
        Assert.Equal(4, count);
        Assert.Equal(["Error InvalidOperationException: broken"], errors);
        host.Object.DestroyNow();
        game.StepFor(0.1);
        Assert.Equal(4, count);
    }
}
