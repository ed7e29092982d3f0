#include "engine/data/GuardedFile.h"

#include "engine/base/CheckSum.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace fs = std::filesystem;

namespace {
constexpr double minutesBetweenFormerFiles = 5;
constexpr const char *formerEnding = ".before", *draftEnding = ".new";

// Which a kill has left, or which serves as a former file.
bool isDraft(const fs::path& file) { return file.extension() == draftEnding; }

bool isThere(const fs::path& file) {
	std::error_code failed;
	return fs::exists(fs::symlink_status(file, failed));
}

// Where two computers have changed it, some versions of rclone leave both files under other names, and none under this.
void takeBackName(const fs::path& path) {
	const fs::path file = Files::target(path);
	if (isThere(file)) return;
	std::error_code failed;
	for (const char* const ending : {"..path1", ".path1", ".conflict1", "..path2", ".path2", ".conflict2"}) {
		fs::rename(file.native() + ending, file, failed);
		if (!failed) return;
	}
}

// What an earlier run or another program has written may still be in the computer's memory alone. False when it may
// stay there.
bool settle(const fs::path& file) {
	try {
		Files::sync(file);
		return true;
	} catch (const std::system_error& error) {
		Log::warning(error.what());
		return false;
	}
}
} // namespace

GuardedFile::GuardedFile(fs::path path, const Reader& read) : m_last{path}, m_former{path.native() + formerEnding} {
	takeBackName(path);
	setFormerIsDraft(isThere(m_former.path.native() + draftEnding));
	const auto last = open(m_last, m_unread);
	m_formerText = open(m_former, m_unreadFormer);
	if (m_unread) return;
	std::string damage;
	try {
		if (last) {
			read(*last);
			m_text = *last;
			return;
		}
	} catch (const std::exception& error) {
		damage = error.what();
	}
	m_unread = m_unreadFormer;
	if (m_unread) return;
	if (last) putAside(damage);
	if (m_formerText) useFormer(read);
}

std::optional<std::string> GuardedFile::open(Place& place, std::optional<Unread>& unread) {
	try {
		const Files::Identity identity = Files::identity(place.path);
		auto text = Files::read(place.path);
		if (text) place = {place.path, {checkSum(*text)}, identity, settle(place.path)};
		return text;
	} catch (const std::system_error& error) {
		Log::warning(error.what());
		unread = {place.path, error.code()};
		return std::nullopt;
	}
}

void GuardedFile::useFormer(const Reader& read) {
	try {
		read(*m_formerText);
		Log::warning("What was kept before ", m_last.path.native(), " is used");
		if (!m_damagedFile) m_damagedFile.emplace();
	} catch (const std::exception& error) {
		const auto damagedLast = m_damagedFile;
		putAside(m_former, error.what());
		if (damagedLast) m_damagedFile = damagedLast;
		renewFormer();
	}
}

void GuardedFile::putAside(Place& place, std::string_view reason) {
	place.isSafe = false;
	m_damagedFile = unusedName("damaged");
	try {
		Files::keepAs(place.path, *m_damagedFile);
	} catch (const std::system_error&) {
		m_damagedFile = place.path;
		place = {place.path}; // so the next write puts it aside, or fails
	}
	Log::error("cannot use ", place.path.native(), ": ", reason, "; it is kept as ", m_damagedFile->native());
}

void GuardedFile::write(std::string text, bool waits) {
	waits |= !isFormerSafe(); // without a former file to fall back on
	put(m_last, text, {.waits = waits, .beforeReplacing = [this] { keepWhatIsReplaced(); }});
	m_text = std::move(text);
	if (isFormerDue()) writeFormer();
}

void GuardedFile::put(Place& place, const std::string& text, const Files::Way& way) {
	const std::uint64_t sum = checkSum(text);
	place.sums.insert(sum); // it may get there even if the write then fails
	place = {place.path, {sum}, Files::write(place.path, text, way), way.waits};
}

// Only a file that has surely reached the disk becomes the former one. While the program goes on without waiting for
// the disk there is none such, so from time to time the former file is written by itself.
void GuardedFile::keepWhatIsReplaced() {
	if (isAnothers(m_last)) {
		freeFormer(); // it may be an earlier state, and the later one counts as kept last
		putAnothersAside(m_last);
		renewFormer();
	} else if (m_last.isSafe && m_former.isSafe) {
		if (!isSafe()) return writeFormer(); // what others have touched may have yet to get there
		if (!freeFormer()) return;
		Files::keepAs(m_last.path, m_former.path);
		m_former = {m_former.path, m_last.sums, m_last.identity, true};
		m_formerText = m_text;
		m_formerWritten = Clock::now();
	}
}

void GuardedFile::setFormerIsDraft(bool isDraft) {
	fs::path path = m_last.path.native() + formerEnding;
	if (isDraft && !isThere(path)) path += draftEnding;
	if (m_former.path != path) m_former = {path};
}

bool GuardedFile::isFormerDraft() const { return isDraft(m_former.path); }

void GuardedFile::renewFormer() {
	m_former.isSafe = false;
	m_formerText.reset();
}

// Since nobody has touched it.
bool GuardedFile::isSafe() const { return m_last.isSafe && Files::identity(m_last.path) == m_last.identity; }

// It had another name first, and losing that has changed it.
bool GuardedFile::isFormerSafe() const {
	return m_former.isSafe && Files::identity(m_former.path).written == m_former.identity.written;
}

bool GuardedFile::isFormerDue() const {
	if (!isFormerSafe()) return true;
	// The clock may have been set back.
	return std::abs((Clock::now() - m_formerWritten).totalMinutes()) >= minutesBetweenFormerFiles;
}

void GuardedFile::writeFormer() {
	renewFormer();
	if (!freeFormer()) return;
	put(m_former, m_text, {});
	m_formerText = m_text;
	m_formerWritten = Clock::now();
}

// While it can't be told what lies there, the program goes on without a former file.
bool GuardedFile::freeFormer() {
	try {
		if (isAnothers(m_former)) putAnothersAside(m_former);
		m_unreadFormer.reset();
	} catch (const std::system_error& error) {
		if (!m_unreadFormer) Log::warning("there is no former file: ", error.what());
		m_unreadFormer = {m_former.path, error.code()};
	}
	return !m_unreadFormer;
}

std::optional<fs::path> GuardedFile::putFormerAside() {
	m_former.sums.clear();
	freeFormer();
	return takeReplacedFile();
}

// Whether there is a text that was neither read nor written here last. Nothing but the text tells: not every disk's
// files keep their numbers, and a sync tool may write the same once more. Only of a file that can't be read any more,
// as on a worn disk, the numbers must do.
bool GuardedFile::isAnothers(const Place& place) {
	try {
		const auto text = Files::read(place.path);
		return text && !place.sums.contains(checkSum(*text));
	} catch (const std::system_error&) {
		const std::string& written = place.identity.written;
		if (written.empty() || Files::identity(place.path).written != written) throw;
		return false;
	}
}

void GuardedFile::putAnothersAside(Place& place) {
	const fs::path kept = unusedName(replaced);
	Files::keepAs(place.path, kept);
	// Should the write fail, the next one needs no second copy.
	if (const auto text = Files::read(kept)) place.sums.insert(checkSum(*text));
	Log::warning("another file was found as ", place.path.native(), "; it is kept as ", kept.native());
	m_replacedFile = kept;
	settle(kept);
}

fs::path GuardedFile::unusedName(std::string_view occasion) const {
	const std::string name = joined(m_last.path.native(), '.', occasion, Clock::now().format("'-'yyyyMMdd-HHmmss"));
	fs::path file = name;
	std::error_code failed;
	for (int number = 2; fs::exists(file, failed); ++number) file = joined(name, '-', number);
	return file;
}

std::vector<fs::path> GuardedFile::filesOf(std::string_view occasion) const {
	const std::string start = joined(m_last.path.filename().native(), '.', occasion, '-');
	std::vector<fs::path> files;
	std::error_code failed; // there is no folder yet
	for (const auto& entry : fs::directory_iterator(m_last.path.parent_path(), failed)) {
		if (entry.path().filename().native().starts_with(start) && !isDraft(entry)) files.push_back(entry.path());
	}
	return files;
}

std::vector<fs::path> GuardedFile::relatedFiles() const {
	constexpr std::uintmax_t largest = 16 << 20; // others are no such texts, but archives
	const fs::path target = Files::target(m_last.path);
	std::set<fs::path> files;
	std::error_code failed; // there is no folder, or a file has gone meanwhile
	for (const fs::path& file : {m_last.path, target}) {
		for (const auto& entry : fs::directory_iterator(file.parent_path(), failed)) {
			const bool isRelated = entry.path().filename().native().find(file.stem().native()) != std::string::npos;
			if (isRelated && entry.is_regular_file(failed) && entry.file_size(failed) <= largest) files.insert(entry);
		}
	}
	std::erase_if(files, isDraft);
	for (const fs::path& own : {m_last.path, target, m_former.path}) files.erase(own);
	return {files.begin(), files.end()};
}
