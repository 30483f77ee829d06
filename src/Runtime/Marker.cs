namespace Vantrel.Runtime; internal static class Marker { }
