/*
 * Sorts the system's error numbers into groups, each with a text of its own. Only the number is
 * looked at, not the error's category, and numbers not listed get "disk_broken".
 */
#include "app/startup/DiskTrouble.h"

#include "core/texts/ReadXML.h"

#include <cerrno>

namespace {
const char* textIdFor(int reason) {
	switch (reason) {
	case ENOSPC:
	case EDQUOT:
	case EFBIG:
		return "disk_full";
	case EACCES:
	case EPERM:
	case EROFS:
		return "disk_closed";
	case ENOENT:
	case ENOTDIR:
	case ENOTCONN:
	case ENODEV:
		return "disk_missing";
	case EISDIR:
		return "disk_folder";
	default:
		return "disk_broken";
	}
}
} // namespace

std::string describe(std::error_code trouble) {
	return ReadXML::getString(ReadXML::Splashscreen, textIdFor(trouble.value()));
}
