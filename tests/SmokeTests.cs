/*
 * Holds one empty test, which passes once the assembly loads and runs.
 */
namespace Vorax.Tests;
public class SmokeTests { [Xunit.Fact] public void Works() { } }
