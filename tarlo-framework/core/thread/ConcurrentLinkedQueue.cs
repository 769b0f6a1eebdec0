namespace TarloEngine;

/// <summary>Reserved for a queue without a lock; <see cref="SBatchQueue{T}"/> does so far.</summary>
public class ConcurrentLinkedQueue;
