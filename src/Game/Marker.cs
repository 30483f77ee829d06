namespace Vantrel.Game; internal static class Marker { }
