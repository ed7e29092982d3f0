// How the watched build's programs are watched. Leaks are not looked for: the graphics driver keeps some of its memory
// until the end, in a library that is no longer there to be named. The other options save time.
extern "C" const char* __asan_default_options() {
	return "detect_leaks=0:quarantine_size_mb=32:malloc_context_size=8:allocator_release_to_os_interval_ms=-1";
}
