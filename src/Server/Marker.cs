namespace Vantrel.Server; internal static class Marker { }
