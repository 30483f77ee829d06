/*
 * Compares 1 with itself, which needs nothing but a working xUnit.
 */
namespace Vantrel.Tests;
public class T { [Fact] public void X() => Assert.Equal(1, 1); }
