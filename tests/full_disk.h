#pragma once
#include <csignal>
#include <sys/resource.h>

/// A limit on the size of files does what a full disk does.
class Full_Disk
{
public:
    explicit Full_Disk(rlim_t size)
    {
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &m_Before);
        rlimit limit{size, m_Before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    ~Full_Disk() { setrlimit(RLIMIT_FSIZE, &m_Before); }

private:
    rlimit m_Before;
};
