using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>
/// Rows that follow a rule, such as one for each level. Every class of this kind is found and run; it may look at rows
/// that were written by hand.
/// </summary>
public abstract class Curve
{
    public abstract IEnumerable<JsCfgBase> Rows(TableSet tables);
}
