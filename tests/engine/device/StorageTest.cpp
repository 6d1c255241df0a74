/*
 * Checks that the key-value store, the credential store and the folder lock keep their promises
 * through restarts, damaged files, a full disk and processes that compete or are killed. A restart
 * is played by opening another store on the same folder, which sees only what has reached the
 * disk. Damage is done by writing over the files directly. TakeLog empties the log as it returns
 * it, so the counts show how often a problem was told since the last look.
 */
#include "engine/base/Format.h"
#include "engine/device/CredentialStore.h"
#include "engine/device/FolderLock.h"
#include "engine/device/KeyValueStore.h"
#include "engine/scene/SceneFixture.h"

#include <csignal>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/wait.h>

class StorageTest : public SceneFixture
{
protected:
    // A file without readable content gives "none", which tells it apart from an empty one.
    std::string Read(const std::string& file) const { return DataFile(m_Folder, file).Read().value_or("none"); }

    /// The contents of the files that were put aside.
    std::vector<std::string> DamagedFiles() const
    {
        std::vector<std::string> contents;
        for (const auto& file : std::filesystem::directory_iterator(m_Folder))
            if (file.path().extension() == ".damaged")
                contents.push_back(Read(file.path().filename()));
        return contents;
    }

    template <class Work> static pid_t StartProcess(Work work)
    {
        const pid_t process = fork();
        if (process == 0)
        {
            prctl(PR_SET_PDEATHSIG, SIGKILL); // also when this test is ended
            work();
            // Skips the exit handlers and buffers copied from the parent, and keeps the child from
            // running on into the rest of the tests.
            _exit(0);
        }
        return process;
    }
};

TEST_F(StorageTest, AnyValueUnderAnyKeyOutlastsTheProgram)
{
    // Each text serves as its own key too, so keys go through the same cases: empty, quotes,
    // control characters, zero bytes. The length of 3 is needed because the text would otherwise
    // end at its first zero byte.
    const std::string texts[] = {
        "", " ", "a\"b\\c\n\t", std::string("\0x\0", 3), "Zoë 龍 😀", std::string(100'000, 'x')};
    const float decimals[] = {0, -0.1f, 1, 16'777'216, 3.4e38f, 1e-45f};
    KeyValueStore store(m_Folder);
    for (const auto& text : texts)
        store.SetText(text, text);
    for (const float decimal : decimals)
        store.SetDecimal(Format("{0}", decimal), decimal);
    store.SetInteger("least", INT32_MIN);
    // The key ends in the middle of a three-byte character and the value starts with a byte that
    // UTF-8 doesn't have. The bad byte reads back as U+FFFD, while the broken key still finds its
    // value.
    store.SetText("broken \xE2\x82", "\xFF\"");
    // JSON has no form for NaN, so after loading the key gives the default, 7.
    store.SetDecimal("no number", NAN);
    EXPECT_EQ(store.GetText("broken \xE2\x82"), "\uFFFD\"");
    // Nothing is on the disk before Save.
    EXPECT_FALSE(KeyValueStore(m_Folder).Has("least"));

    store.Save();
    const KeyValueStore next(m_Folder);
    for (const auto& text : texts)
        EXPECT_EQ(next.GetText(text, "none"), text);
    for (const float decimal : decimals)
        EXPECT_EQ(next.GetDecimal(Format("{0}", decimal), 7), decimal);
    EXPECT_EQ(next.GetInteger("least"), INT32_MIN);
    EXPECT_EQ(next.GetText("broken \xE2\x82"), "\uFFFD\"");
    EXPECT_EQ(next.GetDecimal("no number", 7), 7);
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}

TEST_F(StorageTest, AKeyHoldsOneValueOfOneKind)
{
    KeyValueStore store(m_Folder);
    store.SetInteger("a", 1);
    // There is no conversion between kinds: the integer 1 isn't found as a decimal, so the default
    // comes back.
    EXPECT_EQ(store.GetDecimal("a", 7), 7);
    // Takes the place of the integer, which is why Integers is empty in the file below.
    store.SetDecimal("a", 2);
    store.SetText("b", "x");
    store.Save();
    EXPECT_EQ(Read("settings.json"), R"({"Texts":{"b":"x"},"Integers":{},"Decimals":{"a":2}})");

    store.Delete("a");
    EXPECT_FALSE(store.Has("a"));
    EXPECT_TRUE(store.Has("b"));
    store.DeleteAll();
    store.Save();
    EXPECT_FALSE(KeyValueStore(m_Folder).Has("b"));
}

TEST_F(StorageTest, ADamagedStoreIsPutAsideAndCountsAsEmpty)
{
    // No content, JSON that breaks off, bytes that aren't text, a list instead of an object, and a
    // text where an integer belongs.
    for (const std::string damage : {"", "{\"Texts\":{\"a\":\"b", "\x01\xFF", "[]", R"({"Integers":{"a":"b"}})"})
    {
        Write("settings.json", damage);
        KeyValueStore store(m_Folder);
        EXPECT_FALSE(store.Has("a")) << damage;
        store.SetText("a", "new");
        store.Save();
        EXPECT_EQ(KeyValueStore(m_Folder).GetText("a"), "new") << damage;
        EXPECT_EQ(TakeLog(LogType::Error).size(), 1u) << damage;
        // Just the damage of this round is left, so a newly put aside file replaces the one before
        // it.
        EXPECT_EQ(DamagedFiles(), std::vector{damage});
    }
}

TEST_F(StorageTest, AFullDiskOrALockedFolderIsToldOnceAndKeepsTheOldFile)
{
    KeyValueStore store(m_Folder);
    store.SetInteger("a", 1);
    store.Save();

    // Writing past the size limit raises this signal, which would end the process. When it is
    // ignored, the write fails with "File too large" instead.
    std::signal(SIGXFSZ, SIG_IGN);
    rlimit limit{};
    getrlimit(RLIMIT_FSIZE, &limit);
    // Ten bytes are fewer than even an empty store takes. Only the soft limit is lowered, so that
    // it can be raised again afterwards.
    const rlimit full{10, limit.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    store.SetInteger("a", 2);
    store.Save();
    // Fails as well, but the log below holds a single error for both attempts.
    store.Save();
    setrlimit(RLIMIT_FSIZE, &limit);
    EXPECT_EQ(KeyValueStore(m_Folder).GetInteger("a"), 1);
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>{"settings.json can't be saved: File too large"});

    // The value 2 was kept in memory through the failures and can be written now.
    store.Save();
    EXPECT_EQ(KeyValueStore(m_Folder).GetInteger("a"), 2);
    const std::filesystem::directory_iterator files(m_Folder);
    // The only entry is settings.json, so the failed attempts left no partial file behind.
    EXPECT_EQ(std::distance(begin(files), end(files)), 1);

    CredentialStore locked(m_Folder / "settings.json"); // no folder can be made there
    locked.Set("a", "b");
    locked.Set("a", "c");
    EXPECT_EQ(locked.Get("a"), "c");
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
    std::filesystem::remove(m_Folder / "settings.json");
    // Once the file is out of the way, the folder can be made and the value that was kept in
    // memory gets written.
    locked.Save();
    EXPECT_EQ(CredentialStore(m_Folder / "settings.json").Get("a"), "c");
}

TEST_F(StorageTest, AFileThatCantBeReadIsLeftAloneAndAFolderHasOneUser)
{
    // A folder in place of the file exists but can't be read. That is an error for the caller, not
    // damage, because putting it aside could lose good data.
    std::filesystem::create_directories(m_Folder / "settings.json");
    EXPECT_THROW(KeyValueStore{m_Folder}, InvalidOperation);
    EXPECT_TRUE(DamagedFiles().empty());

    // Held in an optional so that reset can release it. The lock also keeps out a second user
    // within the same process.
    std::optional<FolderLock> first(std::in_place, m_Folder, "a game");
    EXPECT_THROW(FolderLock(m_Folder, "a game"), InvalidOperation);
    first.reset();
    EXPECT_NO_THROW(FolderLock(m_Folder, "a game"));
}

TEST_F(StorageTest, SecretsAreSealed)
{
    CredentialStore store(m_Folder);
    store.Set("pass", "secret \xFF");
    store.Set("other", "x");
    // Set and Delete write by themselves; there is no Save before the file is read.
    store.Delete("other");
    EXPECT_EQ(Read("credentials").find("secret"), std::string::npos);
    EXPECT_EQ(CredentialStore(m_Folder).Get("pass"), "secret \uFFFD");
    EXPECT_EQ(CredentialStore(m_Folder).Get("other"), "");
    for (const auto* file : {"credentials", "credentials.key"})
        EXPECT_EQ(std::filesystem::status(m_Folder / file).permissions(), std::filesystem::perms(0600)) << file;
}

TEST_F(StorageTest, DamagedCredentialsAndLostKeysStandAsNoSecret)
{
    const std::pair<std::string, std::string> damages[] = {
        {"credentials", ""}, {"credentials", std::string(100, 'x')}, {"credentials.key", std::string(32, 'x')}};
    for (const auto& [file, content] : damages)
    {
        CredentialStore(m_Folder).Set("pass", "secret");
        Write(file, content);
        EXPECT_EQ(CredentialStore(m_Folder).Get("pass"), "") << file;
        // The first opening reports the damage and this one finds nothing left to report, hence
        // one error for the two.
        EXPECT_EQ(CredentialStore(m_Folder).Get("pass"), "") << file;
        EXPECT_EQ(TakeLog(LogType::Error).size(), 1u) << file;
    }

    CredentialStore(m_Folder).Set("pass", "secret");
    std::filesystem::remove(m_Folder / "credentials.key");
    CredentialStore store(m_Folder);
    EXPECT_EQ(store.Get("pass"), "");
    EXPECT_EQ(TakeLog(LogType::Error).size(), 1u);
    // The key file turns bad while the store is already open. Set must still leave a key and
    // credentials that fit together, or the next store couldn't read "new".
    Write("credentials.key", "short");
    store.Set("pass", "new");
    EXPECT_EQ(CredentialStore(m_Folder).Get("pass"), "new");
}

TEST_F(StorageTest, ProcessesAtTheSameTimeDamageNothingNorDoesTheirDeath)
{
    std::vector<pid_t> writers;
    for (int i = 0; i < 3; ++i)
        writers.push_back(StartProcess([&] {
            KeyValueStore store(m_Folder);
            for (int size = 0;; ++size)
            {
                // The length runs from 0 to 90,000 characters and starts over, so the file keeps
                // growing and shrinking under its readers.
                store.SetText("a", std::string(size % 10 * 10'000, 'x'));
                store.Save();
            }
        }));
    // Goes on until the key was found 100 times. This ensures that a value exists before the first
    // writer is killed.
    for (int found = 0; found < 100;)
        found += KeyValueStore(m_Folder).Has("a");
    for (const pid_t writer : writers)
    {
        kill(writer, SIGKILL);
        // Waits until the writer is really gone; the others go on writing while the store is
        // checked.
        waitpid(writer, nullptr, 0);
        EXPECT_TRUE(KeyValueStore(m_Folder).Has("a"));
    }

    for (int round = 0; round < 20; ++round)
    {
        // A new folder for each round makes both processes create folder, key and credentials at
        // the same moment. If each kept a key of its own, the secret could end up unreadable.
        const auto folder = m_Folder / std::to_string(round);
        const auto login = [&] { CredentialStore(folder).Set("pass", "secret"); };
        const pid_t other = StartProcess(login);
        login();
        waitpid(other, nullptr, 0);
        EXPECT_EQ(CredentialStore(folder).Get("pass"), "secret");
    }
    // A half-written file would have been logged as damaged by the reads above. The log is that of
    // this process, not of its children.
    EXPECT_TRUE(TakeLog(LogType::Error).empty());
}
