#include "engine/base/ProgramSymbols.h"

#include <cstdint>
#include <fcntl.h>
#include <link.h>
#include <span>
#include <sys/mman.h>
#include <unistd.h>

/// The file that the program was started from, or null. It stays until the program ends.
static const char* MapProgram()
{
    const int file = open("/proc/self/exe", O_RDONLY | O_CLOEXEC);
    if (file < 0)
        return nullptr;
    void* const start = mmap(nullptr, lseek(file, 0, SEEK_END), PROT_READ, MAP_PRIVATE, file, 0);
    close(file);
    return start == MAP_FAILED ? nullptr : static_cast<const char*>(start);
}

/// By how much the program lies elsewhere in memory than its file says.
static uintptr_t FindShift()
{
    uintptr_t shift = 0;
    const auto takeFirst = [](dl_phdr_info* program, std::size_t, void* result) {
        *static_cast<uintptr_t*>(result) = program->dlpi_addr;
        return 1;
    };
    dl_iterate_phdr(takeFirst, &shift);
    return shift;
}

const char* FindProgramSymbol(const void* address)
{
    static const char* const file = MapProgram();
    if (!file)
        return nullptr;
    const uintptr_t place = reinterpret_cast<uintptr_t>(address) - FindShift();
    const auto& header = *reinterpret_cast<const ElfW(Ehdr)*>(file);
    const std::span sections(reinterpret_cast<const ElfW(Shdr)*>(file + header.e_shoff), header.e_shnum);
    for (const auto& section : sections)
    {
        if (section.sh_type != SHT_SYMTAB)
            continue;
        const std::span symbols(reinterpret_cast<const ElfW(Sym)*>(file + section.sh_offset),
                                section.sh_size / sizeof(ElfW(Sym)));
        for (const auto& symbol : symbols)
            if (place - symbol.st_value < symbol.st_size) // an unsigned difference: none lies before its start
                return file + sections[section.sh_link].sh_offset + symbol.st_name;
    }
    return nullptr;
}
