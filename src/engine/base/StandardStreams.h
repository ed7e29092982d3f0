#pragma once

#include <fcntl.h>
#include <unistd.h>

// A program may be started without its standard streams. What it opens next, such as a connection, would take their
// numbers, and whatever is printed or logged would go there.
inline void openMissingStreams() {
	int opened = 0;
	while (opened >= 0 && opened <= STDERR_FILENO) opened = open("/dev/null", O_RDWR);
	close(opened);
}
