namespace Bannerhall.Game.Tests;

public sealed class TaskDataTests
{
    [Theory]
    [InlineData("5:1 9:2 3:2 2:1", "3 9 2 5", "3 9 2 5")]
    [InlineData("1:7 2:1 3:2", "3 2 1", "3 2 1")]
    [InlineData("1:5 4:3 2:1 3:2", "3 2 4 1", "3 2 1 4")]
    public void Completed_tasks_come_first_then_running_ones(string tasks, string daily, string lines)
    {
        List<TaskUnit> units = [.. tasks.Split(' ').Select(static task => task.Split(':'))
            .Select(static task => new TaskUnit { id = uint.Parse(task[0]), state = uint.Parse(task[1]) })];
        units.Sort(TaskData.TaskSort_Daily);
        Assert.Equal(daily, string.Join(' ', units.Select(static unit => unit.id)));
        units.Sort(TaskData.TaskSort_Archieve);
        Assert.Equal(lines, string.Join(' ', units.Select(static unit => unit.id)));
    }
}
